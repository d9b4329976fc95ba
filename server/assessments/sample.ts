import { stepDays } from '../../core/dates';
import type { AssessmentType } from '../../features/assessments/records';
import type { Feature } from '../institute';

const types: [id: string, name: string, weight: number | null][] = [
  ['type-quiz', 'مذاكرة', 0.3],
  ['type-exam', 'امتحان', 0.5],
  ['type-oral', 'سبر', null],
];

const math = { subjectId: 'subject-math', teacherId: 'alnoor-teacher' };
const arabic = { subjectId: 'subject-arabic', teacherId: 'alnoor-teacher-03' };

/** Days before today, title, type, maximum, what was taught by whom, and the scores of two students; the third has none. */
const ofNinthA = [
  [36, 'مذاكرة الأعداد الصحيحة', 'type-quiz', 20, math, [18, 13]],
  [33, 'مذاكرة الإملاء', 'type-quiz', 20, arabic, [15, 9]],
  [12, 'امتحان الشهر الأول', 'type-exam', 100, math, [86, 61]],
  [8, 'امتحان الشهر الأول', 'type-exam', 100, arabic, [78, 52]],
  [5, 'سبر شفهي', 'type-oral', 10, math, [9, 5]],
] as const;

export const samples: Feature['samples'] = {
  alnoor: ({ assessmentTypes, assessments, marks, clock, years }) => {
    types.forEach(([id, name, weight], index) =>
      assessmentTypes.add({ ...typeDefaults, id, name, weight, sortOrder: index + 1 }),
    );

    ofNinthA.forEach(([days, title, assessmentTypeId, maxScore, taught, scores], index) => {
      const id = `assessment-${index + 1}`;
      const date = stepDays(clock.today(), -days);
      assessments.add({ ...taught, id, title, date, maxScore, assessmentTypeId, sectionId: 'ninth-a' });
      ['student-1', 'student-3'].forEach((studentId, place) =>
        marks.add({ id: `mark-${index + 1}-${studentId}`, assessmentId: id, studentId, score: scores[place]! }),
      );
    });

    assessments.add({
      ...math,
      id: 'last-assessment-1',
      title: 'الامتحان النصفي',
      date: stepDays(years.get('alnoor-year-last').startDate, 120),
      maxScore: 100,
      assessmentTypeId: 'type-exam',
      sectionId: 'last-ninth-a',
    });
    ['last-student-1', 'last-student-2'].forEach((studentId, index) =>
      marks.add({ id: `mark-${studentId}`, assessmentId: 'last-assessment-1', studentId, score: [91, 74][index]! }),
    );
  },
};

const typeDefaults: Omit<AssessmentType, 'id' | 'name' | 'weight' | 'sortOrder'> = {
  inputMode: 'SCORE',
  defaultMaxScore: 100,
  teacherCanEnter: true,
};
