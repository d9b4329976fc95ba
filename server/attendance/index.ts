import type { Feature } from '../institute';
import { dayRoutes } from './dayRoutes';
import { freeMarks } from './freeMarks';
import { lessonRoutes } from './lessonRoutes';
import { judgePastDays } from './pastDays';
import { policyRoutes } from './policyRoutes';
import { attendanceRecords } from './records';
import { attendanceRoutes } from './routes';
import { samples } from './sample';
import { staffRoutes } from './staffRoutes';

export const attendance: Feature = {
  records: attendanceRecords,
  routes: [attendanceRoutes, lessonRoutes, dayRoutes, policyRoutes, staffRoutes],
  samples,
  keeps: {
    section: ({ attendance, lessonMarks }, { id }) =>
      attendance.where('sectionId', id).length + lessonMarks.where('sectionId', id).length > 0 &&
      'لا يمكن حذف شعبة لها سجلات حضور',
  },
  removes: {
    person: ({ attendance, lessonMarks, punches, staffDays }, { accountIds, studentIds }) => {
      const isTheirs = (id: string) => studentIds.has(id) || accountIds.has(id);
      staffDays.removeWhere(({ teacherId }) => accountIds.has(teacherId));
      return {
        attendanceRecords:
          attendance.removeWhere(({ studentId }) => studentIds.has(studentId)) +
          lessonMarks.removeWhere(({ studentId }) => studentIds.has(studentId)),
        gateEvents: punches.removeWhere(({ personId }) => !!personId && isTheirs(personId)),
      };
    },
    lessons: (institute, lessons) => {
      // Once they are gone, nobody knows any more when their teachers were to come.
      judgePastDays(institute);
      return freeMarks(institute, new Set(lessons.map(({ id }) => id)));
    },
    grade: ({ policies }, { id }) => void policies.removeWhere(({ gradeId }) => gradeId === id),
    section: ({ policies }, { id }) => void policies.removeWhere(({ sectionId }) => sectionId === id),
  },
};
