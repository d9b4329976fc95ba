/*
 * Moves the institute from one school year to another, or closes the active one without a
 * successor. When a year is closed, the day's snapshot is saved first, then the flags change, the
 * final report is saved and accounts without a current year are turned off. The order matters
 * because the account checks read the flags that were just written.
 */
import type { YearSwitchReport } from '../../features/academic/records';
import { changeAccount, isArchived, reactivate } from '../accounts/accounts';
import { saveDay } from '../attendance/endedDays';
import type { Institute } from '../institute';
import { conflict } from '../refusal';
import { studentsOfYear } from '../students/places';
import { saveYearReport } from '../reports/yearReport';
import { familyOf } from '../students/families';
import { activeYearOf } from './years';

/** Activates the year, archives the previous one, and reactivates the accounts of the year's people. */
export function activateYear(institute: Institute, yearId: string): YearSwitchReport {
  institute.years.get(yearId);
  const former = activeYearOf(institute);
  // Activating the year that is already active archives nothing, but still reactivates accounts.
  const isReplaced = former && former.id !== yearId;
  if (isReplaced) saveDay(institute, institute.clock.today());
  // Comes before the archiving, so that a guardian with a child in the new year already counts as
  // current and isn't deactivated, which would end their sessions.
  institute.years.change(yearId, { isActive: true, isArchived: false });
  const deactivated = isReplaced ? archive(institute, former.id) : { students: 0, guardians: 0 };
  const reactivated = reactivate(institute, institute.accounts.all());
  return { summary: summaryOf(institute, yearId), accounts: { deactivated, reactivated } };
}

/** Archives the active year without activating another one. */
export function archiveYear(institute: Institute, yearId: string): YearSwitchReport {
  if (!institute.years.get(yearId).isActive) throw conflict('هذه السنة ليست السنة النشطة');
  saveDay(institute, institute.clock.today());
  const deactivated = archive(institute, yearId);
  return { summary: summaryOf(institute, yearId), accounts: { deactivated, reactivated: 0 } };
}

/**
 * Archives the year, saves its final report, and deactivates the accounts that have no current year then. The snapshot
 * of its last day must exist already.
 */
function archive(institute: Institute, yearId: string) {
  // isArchived reads this flag, so if it were set after the accounts are examined, no student of
  // the year would count as leaving.
  institute.years.change(yearId, { isActive: false, isArchived: true });
  saveYearReport(institute, yearId);
  const enrolled = institute.students.where('academicYearId', yearId);
  const people = new Set(enrolled.flatMap((student) => familyOf(institute, student)));
  // Accounts that are off already are skipped: marking them with the year would let a later switch
  // turn them on again, even if they were turned off by hand.
  const leaving = [...people].filter((account) => account.isActive && isArchived(institute, account));
  leaving.forEach(({ id }) => changeAccount(institute, id, { isActive: false, deactivatedByYearId: yearId }));
  // Whoever isn't a student is counted as a guardian: 30 leaving with 18 students gives 12
  // guardians.
  const students = leaving.filter(({ role }) => role === 'STUDENT').length;
  return { students, guardians: leaving.length - students };
}

function summaryOf(institute: Institute, yearId: string): YearSwitchReport['summary'] {
  const sections = institute.sections.where('academicYearId', yearId);
  return {
    sections: sections.length,
    students: studentsOfYear(institute, yearId).length,
    attendanceRecords: sections.flatMap(({ id }) => institute.attendance.where('sectionId', id)).length,
    assessments: sections.flatMap(({ id }) => institute.assessments.where('sectionId', id)).length,
  };
}
