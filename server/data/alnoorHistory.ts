import type { Institute } from './records';

/** The audit log begins with how the people above came in. */
export function addHistory({ accounts, auditLog }: Institute): void {
  const byAge = accounts.all().sort((a, b) => a.createdAt.localeCompare(b.createdAt));
  byAge.forEach(({ fullName, role, createdAt }, index) =>
    auditLog.add({
      id: `audit-${index + 1}`,
      userId: role === 'STUDENT' || role === 'GUARDIAN' ? 'alnoor-secretary' : 'alnoor-admin',
      module: 'الحسابات',
      action: 'إضافة',
      createdAt,
      afterState: { fullName, role },
    }),
  );
}
