/*
 * Fills a sample institute's log with one entry per account, oldest first, so the accounts must be
 * there before it runs. Students and guardians are entered by the secretary, the other roles by
 * the administrator.
 */
import type { Feature } from '../institute';

export const samples: Feature['samples'] = {
  /** The log starts with the creation of the accounts. */
  alnoor: ({ accounts, auditLog }) => {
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
  },
};
