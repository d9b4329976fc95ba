/*
 * Gives both sample institutes a stored report on last year. The one for alnoor is computed like
 * any other and then dated back; the one for manara takes the current year's report as a frame and
 * fills it with seeded random figures. These start at the students: sections add up their students
 * and the school adds up its sections, so the counts agree at each level.
 */
import { toHundredths } from '../../core/rounding';
import { attendanceRate } from '../../features/attendance/rules';
import type { StatusCounts, YearReport } from '../../features/reports/records';
import type { Feature, Institute } from '../institute';
import { seededRandom } from '../sample/seededRandom';
import { saveYearReport, yearReportOf } from './yearReport';

/** Last year's report, as it was generated on the year's last day. */
export const samples: Feature['samples'] = {
  alnoor: (alnoor) => {
    const { id } = saveYearReport(alnoor, 'alnoor-year-last');
    // Saving comes first because it yields the id; the change then replaces just the time.
    alnoor.yearReports.change(id, { generatedAt: lastDayOf(alnoor, 'alnoor-year-last') });
  },
  manara: (manara) =>
    manara.yearReports.add({
      id: 'manara-year-report',
      academicYearId: 'manara-year-last',
      generatedAt: lastDayOf(manara, 'manara-year-last'),
      data: fullYear(manara),
    }),
};

const lastDayOf = ({ years }: Institute, yearId: string) => `${years.get(yearId).endDate}T13:00`;

const SCHOOL_DAYS = 160;
const ASSESSMENTS = 6;

/** There are no records for that year, so this makes up figures for the current year's classes. */
function fullYear(manara: Institute): YearReport['data'] {
  const { data } = yearReportOf(manara, 'manara-year-current');
  const { name, startDate, endDate } = manara.years.get('manara-year-last');
  // The seed is fixed, so the figures are the same on each start. They depend on the order of the
  // draws: one more call per student shifts the figures of all who follow.
  const { below } = seededRandom('year reports');

  const sections = data.sections.map((section) => {
    const students = section.students.map((student) => {
      // Present is what remains of the 160 days, so the four counts always add up. With 3 late, 10
      // absent and 2 excused, 145 are present and the rate is 148 of 158, or 93.67.
      const [late, absent, excused] = [below(8), below(20), below(5)] as const;
      const attendance = rated({ present: SCHOOL_DAYS - late - absent - excused, late, absent, excused });
      return { ...student, attendance, averagePercent: toHundredths(45 + below(5500) / 100) };
    });
    return { ...section, students, attendance: together(students), averagePercent: meanOf(students) };
  });
  const attendance = together(sections);
  const pupils = sections.flatMap(({ students }) => students);
  // Taken over the pupils and not over the section averages, so that a small section does not
  // weigh as much as a large one.
  const averagePercent = meanOf(pupils);
  // Counts for one subject, multiplied by the number of subjects for the totals: 10 sections make
  // 60 assessments per subject.
  const assessments = ASSESSMENTS * sections.length;
  const marks = ASSESSMENTS * pupils.length;

  return {
    ...data,
    year: { name, startDate, endDate },
    totals: {
      ...data.totals,
      assessments: assessments * data.totals.subjects,
      assessmentGrades: marks * data.totals.subjects,
      attendanceRecords: pupils.length * SCHOOL_DAYS,
    },
    attendance,
    averagePercent,
    subjects: manara.subjects.all().map(({ id, name }, index) => ({
      id,
      name,
      assessmentsCount: assessments,
      gradesCount: marks,
      // The deviations cancel each other out, so that the average stays right.
      averagePercent: toHundredths(averagePercent + (index % 2 ? -1.1 : 1.1) * (index - (index % 2) + 2)),
    })),
    sections,
  };
}

const rated = (counts: StatusCounts) => ({
  ...counts,
  ratePercent: attendanceRate({ PRESENT: counts.present, LATE: counts.late, ABSENT: counts.absent }),
});

function together(rows: { attendance: StatusCounts }[]) {
  const sum = (status: keyof StatusCounts) => rows.reduce((total, { attendance }) => total + attendance[status], 0);
  return rated({ present: sum('present'), late: sum('late'), absent: sum('absent'), excused: sum('excused') });
}

const meanOf = (rows: { averagePercent: number | null }[]) =>
  toHundredths(rows.reduce((total, { averagePercent }) => total + (averagePercent ?? 0), 0) / rows.length);
