import type { Feature } from '../institute';
import { attendanceRecords } from './records';
import { samples } from './sample';

export const attendance: Feature = {
  records: attendanceRecords,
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
