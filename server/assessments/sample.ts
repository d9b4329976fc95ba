/*
 * Fills the sample institutes with assessments, marks and edit requests. For alnoor a loop turns
 * the table of rows into records dated back from the institute's clock, then come the edit
 * requests and one assessment of last year; manara is left to addToManara. Mark ids are computed
 * from row and place, which is how addEditRequests can point at particular marks.
 */
import { stepDays } from '../../core/dates';
import type { Feature, Institute } from '../institute';
import { daysBefore } from '../sample/times';
import { sampleUuid } from '../sample/uuids';
import { addToManara } from './manara';

const math = { subjectId: 'subject-math', teacherId: 'alnoor-teacher' };
const arabic = { subjectId: 'subject-arabic', teacherId: 'alnoor-teacher-03' };

/**
 * The order counts: a row's scores go to these ids by position, so a row with two scores leaves
 * student-4 without a mark.
 */
const ninthA = { sectionId: 'ninth-a', studentIds: ['student-1', 'student-3', 'student-4'] };
const ninthB = { sectionId: 'ninth-b', studentIds: ['student-2', 'student-5', 'student-6'] };

/** Days before today, title, type, maximum, subject and teacher, section, scores of the section's first students. */
const rows = [
  [36, 'مذاكرة الأعداد الصحيحة', 'type-quiz', 20, math, ninthA, [18, 13]],
  [33, 'مذاكرة الإملاء', 'type-quiz', 20, arabic, ninthA, [15, 9]],
  [12, 'امتحان الشهر الأول', 'type-exam', 100, math, ninthA, [86, 61]],
  [8, 'امتحان الشهر الأول', 'type-exam', 100, arabic, ninthA, [78, 52]],
  [5, 'سبر شفهي', 'type-oral', 10, math, ninthA, [9, 5]],
  // Everybody has a mark.
  [34, 'سبر القسمة', 'type-oral', 10, math, ninthA, [8, 6, 7]],
  [0, 'سبر الهندسة', 'type-oral', 10, math, ninthB, [10, 7, 4]],
  // Entered as ratings.
  [3, 'تسميع جدول الضرب', 'type-recital', 100, math, ninthB, [75, 100]],
  // Still to be marked.
  [1, 'مذاكرة المعادلات', 'type-quiz', 20, math, ninthB, []],
] as const;

export const samples: Feature['samples'] = {
  alnoor: (alnoor) => {
    const { assessments, marks, clock, years } = alnoor;

    rows.forEach(([days, title, assessmentTypeId, maxScore, taught, { sectionId, studentIds }, scores], index) => {
      const id = `assessment-${index + 1}`;
      const date = stepDays(clock.today(), -days);
      assessments.add({ ...taught, id, title, date, maxScore, assessmentTypeId, sectionId });
      // Mark numbers are 11 and 12 for the first row, 21 and 22 for the second. An eleventh score
      // in a row would take the first number of the next.
      scores.forEach((score, place) =>
        marks.add({
          id: sampleUuid(1, (index + 1) * 10 + place + 1),
          assessmentId: id,
          studentId: studentIds[place]!,
          score,
          enteredAt: daysBefore(clock, days, 7),
        }),
      );
    });
    addEditRequests(alnoor);

    // Counted from the start of last year, so the date moves with that year and not with the
    // clock.
    const lastYear = stepDays(years.get('alnoor-year-last').startDate, 120);
    assessments.add({
      ...math,
      id: 'last-assessment-1',
      title: 'الامتحان النصفي',
      date: lastYear,
      maxScore: 100,
      assessmentTypeId: 'type-exam',
      sectionId: 'last-ninth-a',
    });
    // 900 and 901 keep clear of the loop's numbers, which end at 82.
    ['last-student-1', 'last-student-2'].forEach((studentId, index) =>
      marks.add({
        id: sampleUuid(1, 900 + index),
        assessmentId: 'last-assessment-1',
        studentId,
        score: [91, 74][index]!,
        enteredAt: `${lastYear}T09:00:00.000Z`,
      }),
    );
  },
  manara: addToManara,
};

/** Two edit requests for the first student's first mark, one for the next student's. */
function addEditRequests({ editRequests, clock }: Institute): void {
  // Mark number and wanted score. Marks 11 and 12 hold 18 and 13 out of 20. The request for 20 is
  // a day younger than the one for 19, so an approval without an id takes it.
  const wanted = [
    [11, 19],
    [11, 20],
    [12, 15],
  ] as const;
  wanted.forEach(([mark, score], index) =>
    editRequests.add({
      id: sampleUuid(2, index + 1),
      markId: sampleUuid(1, mark),
      score,
      requestedBy: math.teacherId,
      createdAt: daysBefore(clock, 3 - index),
      isPending: true,
    }),
  );
}
