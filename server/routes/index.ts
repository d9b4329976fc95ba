import type { FastifyInstance } from 'fastify';
import { academicYearRoutes } from './academicYears';
import { auditLogRoutes } from './auditLogs';
import { authRoutes } from './auth';
import { classScheduleRoutes } from './classSchedule';
import { configRoutes } from './config';
import { gradeRoutes } from './grades';
import { guardianRoutes } from './guardians';
import { instituteRoutes } from './institutes';
import { notificationRoutes } from './notifications';
import { sectionRoutes } from './sections';
import { studentRoutes } from './students';
import { subjectRoutes } from './subjects';
import { teachingAssignmentRoutes } from './teachingAssignments';
import { userRoutes } from './users';

/** One file a feature; a new one is registered here. */
export const routes: ((app: FastifyInstance) => void)[] = [
  academicYearRoutes,
  auditLogRoutes,
  authRoutes,
  classScheduleRoutes,
  configRoutes,
  gradeRoutes,
  guardianRoutes,
  instituteRoutes,
  notificationRoutes,
  sectionRoutes,
  studentRoutes,
  subjectRoutes,
  teachingAssignmentRoutes,
  userRoutes,
];
