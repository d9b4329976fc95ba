import type { Role, SignedInUser } from '../../core/session/records';
import { strings } from '../../core/text/strings';
import type { BulkDeleteReport, UserAccount } from './records';

type Actor = Pick<SignedInUser, 'id' | 'role'> | null | undefined;

export function canManageUser(actor: Actor, target: { role: Role }): boolean {
  if (actor?.role === 'ADMIN') return true;
  return actor?.role === 'SECRETARY' && (target.role === 'STUDENT' || target.role === 'GUARDIAN');
}

export function canDeactivateUser(actor: Actor, target: Pick<UserAccount, 'id' | 'role' | 'isActive'>): boolean {
  return canManageUser(actor, target) && target.id !== actor?.id && target.isActive;
}

/** Students and guardians are missing: their accounts are made together with their records. */
export function assignableRoles(role?: Role | null): Role[] {
  return role === 'ADMIN'
    ? ['ADMIN', 'SECRETARY', 'ACCOUNTANT', 'TEACHER', 'ARCHIVIST']
    : ['SECRETARY', 'TEACHER', 'ARCHIVIST'];
}

export function userStatusLabel({ isActive, deactivatedByYear }: Pick<UserAccount, 'isActive' | 'deactivatedByYear'>) {
  if (isActive) return strings.common.active;
  return deactivatedByYear ? `مؤرشف · ${deactivatedByYear.name}` : strings.common.inactive;
}

const deletedKindLabels: Record<string, string> = {
  students: 'طالب',
  userAccounts: 'حساب',
  guardians: 'ولي أمر',
  attendanceRecords: 'سجل حضور',
  assessmentGrades: 'علامة',
  behavioralNotes: 'ملاحظة سلوكية',
  gateEvents: 'حدث بوابة',
  fingerprintTemplates: 'بصمة',
  enrollmentHistory: 'سجل تنقّل',
  guardianLinks: 'رابط ولي أمر',
  teachingAssignments: 'إسناد تدريس',
  classSchedule: 'حصة',
};

export function describeDeletedCounts(totals: BulkDeleteReport['totals']): string {
  const counts = Object.entries(totals)
    .filter(([, count]) => count > 0)
    .map(([kind, count]) => `${count} ${deletedKindLabels[kind] ?? kind}`);
  return counts.join(' · ') || 'لا شيء';
}

export function describeHardDeleteResult(report: BulkDeleteReport): string {
  const { succeededCount, failedCount, totals } = report;
  const erased = `ما مُحي: ${describeDeletedCounts(totals)}`;
  if (failedCount === 0) return [`حُذف ${succeededCount} نهائياً.`, '', erased].join('\n');
  return [failureLine(report), '', erased, '', 'سبب التعذّر:', ...reasonLines(report)].join('\n');
}

/** Null when every record was deleted. */
export function describeHardDeleteFailures(report: BulkDeleteReport): string | null {
  return report.failedCount === 0 ? null : [failureLine(report), '', ...reasonLines(report)].join('\n');
}

const failureLine = ({ succeededCount, failedCount }: BulkDeleteReport) =>
  `حُذف ${succeededCount}، وتعذّر ${failedCount}.`;

const reasonLines = ({ failed }: BulkDeleteReport) =>
  [...new Set(failed.map(({ reason }) => reason))].slice(0, 3).map((reason) => `• ${reason}`);
