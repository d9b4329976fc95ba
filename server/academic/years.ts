import type { YearSwitchReport } from '../../features/academic/records';
import { changeAccount, isArchived } from '../accounts/accounts';
import type { Institute } from '../institute';
import { conflict } from '../refusal';

export const activeYearOf = ({ years }: Institute) => years.all().find(({ isActive }) => isActive);

/** Makes the year the current one in place of the former, and lets its people sign in again. */
export function activateYear(institute: Institute, yearId: string): YearSwitchReport {
  const former = activeYearOf(institute);
  institute.years.change(yearId, { isActive: true, isArchived: false });
  const deactivated = former && former.id !== yearId ? putAway(institute, former.id) : { students: 0, guardians: 0 };
  const returning = institute.accounts
    .all()
    .filter((account) => account.deactivatedByYearId && !isArchived(institute, account));
  returning.forEach(({ id }) => changeAccount(institute, id, { isActive: true }));
  return { summary: summaryOf(institute, yearId), accounts: { deactivated, reactivated: returning.length } };
}

/** Leaves the institute without a current year. */
export function archiveYear(institute: Institute, yearId: string): YearSwitchReport {
  if (!institute.years.get(yearId).isActive) throw conflict('هذه السنة ليست السنة النشطة');
  const deactivated = putAway(institute, yearId);
  return { summary: summaryOf(institute, yearId), accounts: { deactivated, reactivated: 0 } };
}

/** Takes the year out of the lists, and turns off the accounts of whom it leaves without a current year. */
function putAway(institute: Institute, yearId: string) {
  institute.years.change(yearId, { isActive: false, isArchived: true });
  const people = peopleOf(institute, yearId);
  const leaving = institute.accounts
    .all()
    .filter((account) => account.isActive && people.has(account.id) && isArchived(institute, account));
  leaving.forEach(({ id }) => changeAccount(institute, id, { isActive: false, deactivatedByYearId: yearId }));
  const students = leaving.filter(({ role }) => role === 'STUDENT').length;
  return { students, guardians: leaving.length - students };
}

/** The accounts of the year's students and of their guardians. */
function peopleOf({ students, guardianLinks, guardians }: Institute, yearId: string): Set<string | null> {
  const enrolled = students.where('academicYearId', yearId);
  const theirGuardians = enrolled
    .flatMap(({ id }) => guardianLinks.where('studentId', id))
    .map(({ guardianId }) => guardians.get(guardianId));
  return new Set([...enrolled, ...theirGuardians].map(({ userId }) => userId));
}

function summaryOf(institute: Institute, yearId: string): YearSwitchReport['summary'] {
  const sections = institute.sections.where('academicYearId', yearId);
  return {
    sections: sections.length,
    students: institute.students.where('academicYearId', yearId).length,
    attendanceRecords: sections.flatMap(({ id }) => institute.attendance.where('sectionId', id)).length,
    assessments: 0,
  };
}
