import { z } from 'zod';
import { type AttendanceStatus, STATUSES } from '../../features/attendance/records';
import { EXCUSE_REASON_MAX_LENGTH } from '../../features/attendance/rules';
import type { Institute } from '../institute';
import { conflict } from '../refusal';
import type { StudentRecord } from '../students/records';

export const status = z.enum(STATUSES);

export const time = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/, 'الوقت غير صالح');

/** An excuse reason is required for the status EXCUSED, and not allowed for any other. */
export const studentStatus = {
  studentId: z.string(),
  status,
  excuseReason: z.string().trim().min(1).max(EXCUSE_REASON_MAX_LENGTH, 'سبب العذر أطول من 300 حرف').optional(),
};
export const hasItsReason = (record: { status: AttendanceStatus; excuseReason?: string }) =>
  (record.status === 'EXCUSED') === (record.excuseReason !== undefined);
export const REASON_MISSING = 'سبب العذر إجباري لحالة «بعذر»، ولها وحدها';

/** Answers 409, because the app takes a 404 to mean that the lesson or section was deleted. */
export function studentIn({ students }: Institute, sectionId: string, id: string): StudentRecord {
  const student = students.find(id);
  if (student?.sectionId !== sectionId) throw conflict(`${student?.fullName ?? 'الطالب'} خارج هذه الشعبة الآن`);
  return student;
}
