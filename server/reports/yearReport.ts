/*
 * Computes a year's report from the institute's records as they stand at the call. yearReportOf
 * has sectionReport work out each section of the year, then pools the marks and attendance that
 * come back with each part. The year's rates and averages are thus taken over the records
 * themselves, not over the sections' averages, which would let a section of five weigh as much as
 * one of thirty. saveYearReport runs the same computation and stores its result, so a preview and
 * a report saved from the same records agree.
 */
import { hhmmOf } from '../../core/dates';
import { weightedAverage } from '../../features/assessments/rules';
import type { YearReport } from '../../features/reports/records';
import type { SectionRecord } from '../academic/records';
import type { Institute } from '../institute';
import { studentsOfYear } from '../students/places';
import { inOrder, labelOf, pupilsOf } from './sectionLists';
import { attendanceOfSection, countsOf, marksOfSection, rateOf } from './figures';
import type { YearReportRecord } from './records';

type Attendance = Parameters<typeof countsOf>[0];
/**
 * Taken from the report's own type, so a change to the section shape there is checked here too.
 */
type SectionReport = YearReport['data']['sections'][number];

/**
 * Shared by sections and the whole year, so both show the same counts and rate.
 */
const summaryOf = (records: Attendance) => ({ ...countsOf(records), ratePercent: rateOf(records) });

/**
 * Keeps the first occurrence of each value in its order. A null counts as one value: a, null, a,
 * null gives a, null.
 */
const distinct = <T>(values: readonly T[]) => [...new Set(values)];

/** The year's current figures. */
export function yearReportOf(institute: Institute, yearId: string): YearReport {
  const { clock, subjects, years } = institute;
  const { name, startDate, endDate } = years.get(yearId);
  const sections = inOrder(institute, institute.sections.where('academicYearId', yearId));
  const reports = sections.map((section) => sectionReport(institute, section));
  // Lessons, assignments and assessments are looked up by section, so the year's records are
  // reached through its sections.
  const ofSections = <T>(recordsOf: (sectionId: string) => readonly T[]) => sections.flatMap(({ id }) => recordsOf(id));

  const marks = reports.flatMap((report) => report.marks);
  const attendance = reports.flatMap((report) => report.attendance);
  const lessons = ofSections((id) => institute.lessons.where('sectionId', id));
  const assignments = ofSections((id) => institute.assignments.where('sectionId', id));
  const assessments = ofSections((id) => institute.assessments.where('sectionId', id));
  // Lessons may have no teacher, so this can hold a null. The total drops it with filter(Boolean),
  // and in the teacher list it matches no account id.
  const teacherIds = distinct([...assignments, ...lessons].map(({ teacherId }) => teacherId));

  return {
    // Local time without a time zone, because the app shows the date as it is.
    generatedAt: `${clock.today()}T${hhmmOf(clock.now())}`,
    data: {
      year: { name, startDate, endDate },
      totals: {
        grades: distinct(sections.map(({ gradeId }) => gradeId)).length,
        sections: sections.length,
        students: studentsOfYear(institute, yearId).filter(({ status }) => status === 'ACTIVE').length,
        teachers: teacherIds.filter(Boolean).length,
        subjects: distinct([...assignments, ...lessons, ...assessments].map(({ subjectId }) => subjectId)).length,
        lessons: lessons.length,
        assessments: assessments.length,
        assessmentGrades: marks.length,
        attendanceRecords: attendance.length,
      },
      attendance: summaryOf(attendance),
      averagePercent: weightedAverage(marks),
      subjects: subjects.all().flatMap(({ id, name }) => {
        // A subject without assessments in this year is left out: flatMap drops the empty array
        // and keeps a returned object as one entry.
        const assessed = assessments.filter(({ subjectId }) => subjectId === id);
        const ofSubject = marks.filter(({ subjectId }) => subjectId === id);
        if (assessed.length === 0) return [];
        return {
          id,
          name,
          assessmentsCount: assessed.length,
          gradesCount: ofSubject.length,
          averagePercent: weightedAverage(ofSubject),
        };
      }),
      teachers: institute.accounts
        .all()
        .filter(({ id }) => teacherIds.includes(id))
        .map(({ id, fullName }) => ({
          id,
          fullName,
          assignments: assignments
            .filter(({ teacherId }) => teacherId === id)
            .map(({ sectionId, subjectId }) => ({
              sectionLabel: labelOf(institute, institute.sections.get(sectionId)),
              subjectName: subjects.get(subjectId).name,
            })),
          lessonsCount: lessons.filter(({ teacherId }) => teacherId === id).length,
        })),
      sections: reports.map(({ shown }) => shown),
    },
  };
}

/** A section's part of the report, with the marks and days behind its figures. */
function sectionReport(institute: Institute, { id, name, gradeId }: SectionRecord) {
  const { accounts, assignments, grades, subjects } = institute;
  const pupils = pupilsOf(institute, id);
  // Read once and then filtered for each student, so the figures of the section and of its
  // students rest on the same records.
  const marks = marksOfSection(institute, id);
  const attendance = attendanceOfSection(institute, id);
  // Only assignments count here. A teacher who appears in lessons alone is in the year's teacher
  // list but not in the section's.
  const teaching = assignments.where('sectionId', id);
  const shown: SectionReport = {
    id,
    gradeName: grades.get(gradeId).name,
    name,
    studentCount: pupils.length,
    attendance: summaryOf(attendance),
    averagePercent: weightedAverage(marks),
    teachers: distinct(teaching.map(({ teacherId }) => teacherId)).map((teacherId) => ({
      fullName: accounts.get(teacherId).fullName,
      subjects: teaching
        .filter((assignment) => assignment.teacherId === teacherId)
        .map(({ subjectId }) => subjects.get(subjectId).name),
    })),
    students: pupils.map((student) => ({
      id: student.id,
      fullName: student.fullName,
      academicNumber: student.academicNumber,
      attendance: { ratePercent: rateOf(attendance.filter(({ studentId }) => studentId === student.id)) },
      averagePercent: weightedAverage(marks.filter(({ studentId }) => studentId === student.id)),
    })),
  };
  // Only shown goes into the report. The other two are there for yearReportOf to pool.
  return { shown, marks, attendance };
}

/** Saves the year's current figures. They replace an earlier report. */
export function saveYearReport(institute: Institute, yearId: string): YearReportRecord {
  // Computed before anything is removed, so an error here leaves the earlier report in place.
  const report = yearReportOf(institute, yearId);
  // Has to come before the add: afterwards it would also match the new record, which carries the
  // same year.
  institute.yearReports.removeWhere(({ academicYearId }) => academicYearId === yearId);
  return institute.yearReports.add({ ...report, academicYearId: yearId });
}
