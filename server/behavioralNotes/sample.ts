/*
 * Creates notes for two sample institutes, four written by hand for one and 200 generated for the
 * other. The generator is seeded, so the same draws in the same order over the same records give
 * the same notes; a new draw in the loop shifts those after it. Students and assignments must be
 * there first, and dates count back from the institute's clock.
 */
import { BEHAVIORAL_NOTE_CATEGORIES } from '../../features/behavioralNotes/records';
import type { Feature } from '../institute';
import { seededRandom } from '../sample/seededRandom';
import { daysBefore } from '../sample/times';

type NoteRow = [
  daysAgo: number,
  studentId: string,
  sectionId: string,
  category: string,
  note: string,
  visible: boolean,
];

/** The guardian's first child has a shared note and one that isn't shared, the second child has none. */
const notes: NoteRow[] = [
  [9, 'student-3', 'ninth-a', 'تحذير', 'تكرّر حديثه أثناء الشرح رغم التنبيه.', true],
  [6, 'student-1', 'ninth-a', 'سلبية', 'بدا شارد الذهن في الحصتين الأخيرتين. نتابعه قبل إخبار الأهل.', false],
  [4, 'student-4', 'ninth-a', 'تأخر/غياب سلوكي', 'تأخرت عن الحصة الثانية بعد الاستراحة.', true],
  [1, 'student-1', 'ninth-a', 'إيجابية', 'ساعد زملاءه في حصة المختبر وأنهى عمله قبل الوقت.', true],
];

/**
 * Needs a text for each category that can be drawn. The lookup below is asserted to succeed, so a
 * category added without one would give notes with an undefined text.
 */
const texts: Record<string, string> = {
  إيجابية: 'شارك في النقاش بأسئلة جيدة.',
  سلبية: 'لم يُحضر دفتره اليوم.',
  تحذير: 'تكرّر عدم حلّ الواجب هذا الأسبوع.',
  'تأخر/غياب سلوكي': 'دخل الصف بعد بداية الحصة بربع ساعة.',
  أخرى: 'نُقل إلى المقعد الأمامي بطلب منه.',
};

export const samples: Feature['samples'] = {
  // Writers alternate by position: notes 1 and 3 are the teacher's, 2 and 4 the secretary's. The
  // tests address these notes by id, so changing the order of the rows changes what they check.
  alnoor: ({ behavioralNotes, clock }) =>
    notes.forEach(([daysAgo, studentId, sectionId, category, note, visibleToGuardian], index) =>
      behavioralNotes.add({
        id: `note-${index + 1}`,
        studentId,
        sectionId,
        academicYearId: 'alnoor-year-current',
        subjectId: null,
        category,
        note,
        visibleToGuardian,
        createdBy: index % 2 === 0 ? 'alnoor-teacher' : 'alnoor-secretary',
        createdAt: daysBefore(clock, daysAgo, 11),
      }),
    ),
  manara: ({ behavioralNotes, assignments, students, clock }) => {
    const { below, happens, oneOf } = seededRandom('behavioural notes');
    // Leaves out students without a section, which is what permits the non-null assertion on
    // `sectionId` below.
    const seated = students.all().filter(({ sectionId, status }) => sectionId && status === 'ACTIVE');
    // Counts down so that the oldest notes are added first, up to four a day: number 200 lies 50
    // days back, 199 to 196 lie 49, and 3 to 1 fall on today.
    for (let number = 200; number > 0; number -= 1) {
      const student = oneOf(seated);
      const sectionId = student.sectionId!;
      // Subject and teacher come from one assignment, so the writer does teach that subject in the
      // student's section. Every section drawn needs at least one assignment.
      const { subjectId, teacherId } = oneOf(assignments.where('sectionId', sectionId));
      const category = BEHAVIORAL_NOTE_CATEGORIES[below(BEHAVIORAL_NOTE_CATEGORIES.length)]!;
      behavioralNotes.add({
        id: `manara-note-${number}`,
        studentId: student.id,
        sectionId,
        academicYearId: student.academicYearId,
        subjectId,
        category,
        note: texts[category]!,
        visibleToGuardian: happens(0.7),
        createdBy: teacherId,
        createdAt: daysBefore(clock, Math.floor(number / 4), 9 + (number % 4)),
      });
    }
  },
};
