/*
 * Answers requests for the academic and the attendance report of sections. Each request first
 * settles which sections the caller may read, then collects the pupils who sit there with their
 * marks or attendance inside the period, and sums these up last. The PDF routes pass the result of
 * the same functions to a document module, so a change to the figures reaches both forms.
 */
import { z } from 'zod';
import { plainAverage, weightedAverage } from '../../features/assessments/rules';
import type { AcademicReportData, AttendanceReportData } from '../../features/reports/records';
import type { SectionRecord } from '../academic/records';
import { isWithinYear, yearOf } from '../academic/years';
import type { Api } from '../api';
import { punchesOf } from '../attendance/readings';
import { type Caller, office } from '../caller';
import type { GateReadings } from '../documents/attendanceReport';
import type { Institute } from '../institute';
import { dateText } from '../parse';
import { forbidden } from '../refusal';
import { distinctNameOf } from '../students/families';
import { labelOf, pupilsOf } from './sectionLists';
import { attendanceOfStudent, countsOf, isWithin, marksOfStudent, type Period, rateOf } from './figures';
import { currentSections, reportedSection } from './sections';

/**
 * Either end may be left out, which leaves the period open on that side.
 */
const period = { fromDate: dateText().optional(), toDate: dateText().optional() };
const academicQuery = z.object({ ...period, sectionId: z.string().optional(), gradeId: z.string().optional() });
/**
 * The section is required here, so this report has no counterpart to the whole grade or school.
 */
const attendanceQuery = z.object({ ...period, sectionId: z.string() });

const readers = [...office, 'TEACHER' as const];

/** The academic and the attendance report, each as figures and as the same figures in a document. */
export function sectionReportRoutes(api: Api): void {
  api.get('/reports/academic', { for: readers, query: academicQuery }, (caller, { query }) =>
    academicReport(caller.institute, coveredBy(caller, query), query),
  );

  api.get('/reports/academic/pdf', { for: readers, query: academicQuery }, async (caller, { query, reply }) => {
    const { institute } = caller;
    // Settled before the reply is given its type, so a refusal is not sent as a PDF.
    const covered = coveredBy(caller, query);
    // Loaded on request, so the document code costs nothing until somebody asks for a PDF.
    const { academicReportPdf } = await import('../documents/academicReport');
    reply.type('application/pdf');
    return academicReportPdf(institute, academicReport(institute, covered, query), {
      ...query,
      about: covered.about,
    });
  });

  api.get('/reports/attendance', { for: readers, query: attendanceQuery }, (caller, { query }) =>
    attendanceReport(caller.institute, reportedSection(caller, query.sectionId), query),
  );

  api.get('/reports/attendance/pdf', { for: readers, query: attendanceQuery }, async (caller, { query, reply }) => {
    const { institute } = caller;
    const section = reportedSection(caller, query.sectionId);
    const { attendanceReportPdf } = await import('../documents/attendanceReport');
    reply.type('application/pdf');
    const cover = { ...query, about: labelOf(institute, section) };
    const report = attendanceReport(institute, section, query);
    return attendanceReportPdf(institute, report, gateReadings(institute, section, query), cover);
  });
}

/**
 * The flag tells what was asked for, not how many sections were found: a grade with a single
 * section still has it false, and its rows carry a section label.
 */
type Covered = { sections: SectionRecord[]; isOneSection: boolean; about: string };

/** Teachers may only read one of their own sections at a time. */
function coveredBy(caller: Caller, { sectionId, gradeId }: z.output<typeof academicQuery>): Covered {
  const { account, institute } = caller;
  if (sectionId) {
    // A section takes precedence; a gradeId sent along with it has no effect on the figures.
    const section = reportedSection(caller, sectionId);
    return { sections: [section], isOneSection: true, about: labelOf(institute, section) };
  }
  // Has to follow the branch above, where reportedSection lets teachers through to their own
  // sections. What is left covers a grade or the whole school.
  if (account.role === 'TEACHER') throw forbidden();
  const sections = currentSections(institute);
  if (!gradeId) return { sections, isOneSection: false, about: 'كل المعهد' };
  const { name } = institute.grades.get(gradeId);
  return { sections: sections.filter((section) => section.gradeId === gradeId), isOneSection: false, about: name };
}

function academicReport(
  institute: Institute,
  { sections, isOneSection }: Covered,
  period: Period,
): Required<AcademicReportData> {
  // Marks stay with their pupil for the student rows and are flattened below for the subject rows,
  // so both summaries rest on the same marks.
  const pupils = sections.flatMap((section) =>
    pupilsOf(institute, section.id).map((student) => ({
      student,
      sectionLabel: isOneSection ? null : labelOf(institute, section),
      marks: marksOfStudent(institute, student, period),
    })),
  );
  const marks = pupils.flatMap((pupil) => pupil.marks);
  return {
    subjectSummary: institute.subjects.all().flatMap(({ id, name }) => {
      const ofSubject = marks.filter(({ subjectId }) => subjectId === id);
      // Subjects use the plain average, students the weighted one. That one can be null although
      // there are marks, so a student may show a gradesCount of 1 and no average.
      const averagePercent = plainAverage(ofSubject);
      // The empty list makes flatMap drop the subject from the summary.
      if (averagePercent === null) return [];
      return { subjectId: id, subjectName: name, averagePercent, gradesCount: ofSubject.length };
    }),
    studentSummary: pupils.map(({ student, sectionLabel, marks }) => ({
      studentId: student.id,
      studentName: distinctNameOf(institute, student),
      weightedAveragePercent: weightedAverage(marks),
      gradesCount: marks.length,
      sectionLabel,
    })),
  };
}

/** For each student the number of days with gate readings in the section's year, and the latest of them. */
function gateReadings(institute: Institute, section: SectionRecord, period: Period): GateReadings[] {
  // The period may be open or reach into another year, so readings must also lie within the year
  // of the section.
  const year = yearOf(institute, section);
  return pupilsOf(institute, section.id).map((student) => {
    const punches = punchesOf(institute, student.id).filter(
      ({ date }) => isWithin(date, period) && isWithinYear(year, date),
    );
    // The set counts a day once, however often the student passed the gate: readings at 07:50 and
    // 13:00 make one day. The first reading is taken as the latest, which needs punchesOf to
    // return the newest first.
    return {
      studentName: distinctNameOf(institute, student),
      days: new Set(punches.map(({ date }) => date)).size,
      last: punches[0]?.at ?? null,
    };
  });
}

function attendanceReport(institute: Institute, { id }: SectionRecord, period: Period): Required<AttendanceReportData> {
  // Records are collected for all pupils before any row is built, because the choice between an
  // empty list and full rows depends on all of them. One record is enough for everybody to be
  // listed.
  const pupils = pupilsOf(institute, id).map((student) => ({
    student,
    records: attendanceOfStudent(institute, student, period),
  }));
  // An empty list, because rows without any figures would look like recorded attendance.
  if (pupils.every(({ records }) => records.length === 0)) return { studentSummary: [] };
  return {
    studentSummary: pupils.map(({ student, records }) => ({
      studentId: student.id,
      studentName: distinctNameOf(institute, student),
      ratePercent: rateOf(records),
      ...countsOf(records),
    })),
  };
}
