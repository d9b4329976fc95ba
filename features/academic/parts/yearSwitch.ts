import type { YearSwitchReport } from '../records';

/** "3 شعبة · 12 سجل حضور" */
export function describeSummary(summary: YearSwitchReport['summary']): string {
  if (!summary) return '';
  const { sections, students, attendanceRecords, assessments } = summary;
  const counts = [
    [sections, 'شعبة'],
    [students, 'طالب'],
    [attendanceRecords, 'سجل حضور'],
    [assessments, 'تقييم'],
  ] as const;
  const present = counts.filter(([count]) => count).map(([count, noun]) => `${count} ${noun}`);
  return present.join(' · ') || 'لا بيانات تحتها بعد';
}

/** Begins with a blank line. Empty if no account was activated or deactivated. */
export function describeAccounts(accounts: YearSwitchReport['accounts']): string {
  const { students = 0, guardians = 0 } = accounts?.deactivated ?? {};
  const lines = [
    students + guardians > 0 && `عُطِّل ${students} حساب طالب و${guardians} حساب ولي أمر.`,
    accounts?.reactivated && `أُعيد تفعيل ${accounts.reactivated} حساب.`,
  ].filter(Boolean);
  return lines.length > 0 ? `\n\nالحسابات:\n${lines.join('\n')}` : '';
}

/** The message after a year was activated or archived. Some servers send no report. */
export const describeSwitch = (opening: string, heading: string, report: YearSwitchReport | null) =>
  report ? `${opening}\n\n${heading}\n${describeSummary(report.summary)}${describeAccounts(report.accounts)}` : opening;
