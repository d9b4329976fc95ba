import type { FastifyInstance } from 'fastify';
import { auditLogRoutes } from './auditLogs';
import { authRoutes } from './auth';
import { configRoutes } from './config';
import { guardianRoutes } from './guardians';
import { instituteRoutes } from './institutes';
import { notificationRoutes } from './notifications';
import { userRoutes } from './users';

/** One file a feature; a new one is registered here. */
export const routes: ((app: FastifyInstance) => void)[] = [
  auditLogRoutes,
  authRoutes,
  configRoutes,
  guardianRoutes,
  instituteRoutes,
  notificationRoutes,
  userRoutes,
];
