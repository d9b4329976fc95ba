import type { Feature } from '../institute';
import { attendanceRecords } from './records';
import { attendanceRoutes } from './routes';
import { samples } from './sample';

export const attendance: Feature = {
  records: attendanceRecords,
  routes: [attendanceRoutes],
  samples,
  keeps: {
    section: ({ attendance }, { id }) =>
      attendance.where('sectionId', id).length > 0 && 'لا يمكن حذف شعبة لها سجلات حضور',
  },
  removes: {
    person: ({ attendance }, { studentIds }) => ({
      attendanceRecords: attendance.removeWhere(({ studentId }) => studentIds.has(studentId)),
    }),
  },
};
