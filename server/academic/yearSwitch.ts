import type { YearSwitchReport } from '../../features/academic/records';
import { bringBack, changeAccount, isArchived } from '../accounts/accounts';
import { keepDay } from '../attendance/closing';
import type { Institute } from '../institute';
import { conflict } from '../refusal';
import { studentsOfYear } from '../students/places';
import { saveYearReport } from '../reports/yearReport';
import { familyOf } from '../students/families';
import { activeYearOf } from './years';

/** Makes the year the current one in place of the former, and lets its people sign in again. */
export function activateYear(institute: Institute, yearId: string): YearSwitchReport {
  institute.years.get(yearId);
  const former = activeYearOf(institute);
  const isReplaced = former && former.id !== yearId;
  if (isReplaced) keepDay(institute, institute.clock.today());
  institute.years.change(yearId, { isActive: true, isArchived: false });
  const deactivated = isReplaced ? putAway(institute, former.id) : { students: 0, guardians: 0 };
  const reactivated = bringBack(institute, institute.accounts.all());
  return { summary: summaryOf(institute, yearId), accounts: { deactivated, reactivated } };
}

/** Leaves the institute without a current year. */
export function archiveYear(institute: Institute, yearId: string): YearSwitchReport {
  if (!institute.years.get(yearId).isActive) throw conflict('هذه السنة ليست السنة النشطة');
  keepDay(institute, institute.clock.today());
  const deactivated = putAway(institute, yearId);
  return { summary: summaryOf(institute, yearId), accounts: { deactivated, reactivated: 0 } };
}

/**
 * Takes the year, whose last day is kept by now, out of the lists, and keeps its final figures. Turns off the accounts of
 * whom it leaves without a current year.
 */
function putAway(institute: Institute, yearId: string) {
  institute.years.change(yearId, { isActive: false, isArchived: true });
  saveYearReport(institute, yearId);
  const enrolled = institute.students.where('academicYearId', yearId);
  const people = new Set(enrolled.flatMap((student) => familyOf(institute, student)));
  const leaving = [...people].filter((account) => account.isActive && isArchived(institute, account));
  leaving.forEach(({ id }) => changeAccount(institute, id, { isActive: false, deactivatedByYearId: yearId }));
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
