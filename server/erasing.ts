import type { BulkDeleteReport } from '../features/accounts/records';
import type { Institute } from './data/records';
import { Refusal } from './refusal';

/** How many records of each kind were erased, by the names that a deletion report gives them. */
export type Erased = Record<string, number>;

/** Goes on after a refusal, and tells what happened. */
export function eraseEach(ids: string[], erase: (id: string) => Erased): BulkDeleteReport {
  const report: BulkDeleteReport = { succeededCount: 0, failedCount: 0, failed: [], totals: {} };
  for (const id of new Set(ids)) {
    try {
      for (const [kind, count] of Object.entries(erase(id))) report.totals[kind] = (report.totals[kind] ?? 0) + count;
      report.succeededCount += 1;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      report.failedCount += 1;
      report.failed.push({ reason: error.message });
    }
  }
  return report;
}

/** Erases an account and every record tied to it. A feature that ties a record to a person erases it here. */
export function eraseAccount(institute: Institute, accountId: string): Erased {
  const { accounts, guardians, guardianLinks, assignments, lessons, notifications, deviceTokens } = institute;
  const guardianIds = idsOf(guardians.all().filter(({ userId }) => userId === accountId));
  const studentIds = idsOf(institute.students.all().filter(({ userId }) => userId === accountId));
  institute.sessions.endAllOf(accountId);
  notifications.removeWhere(({ userId }) => userId === accountId);
  deviceTokens.removeWhere(({ userId }) => userId === accountId);
  return {
    students: institute.students.removeWhere(({ id }) => studentIds.has(id)),
    userAccounts: accounts.removeWhere(({ id }) => id === accountId),
    guardians: guardians.removeWhere(({ id }) => guardianIds.has(id)),
    attendanceRecords: institute.attendance.removeWhere(({ studentId }) => studentIds.has(studentId)),
    guardianLinks: guardianLinks.removeWhere(
      ({ guardianId, studentId }) => guardianIds.has(guardianId) || studentIds.has(studentId),
    ),
    teachingAssignments: assignments.removeWhere(({ teacherId }) => teacherId === accountId),
    classSchedule: lessons.removeWhere(({ teacherId }) => teacherId === accountId),
  };
}

const idsOf = (records: { id: string }[]) => new Set(records.map(({ id }) => id));
