import { dateOf, ymdOf } from '../../core/dates';
import type { Feature } from '../institute';
import { drawsFor } from '../sample/draws';
import { daysBefore } from '../sample/times';

const isSchoolDay = (day: string) => dateOf(day).getDay() <= 4;

export const samples: Feature['samples'] = {
  /** Of the first section, when today is a school day. */
  manara: ({ attendance, clock, sections, students }) => {
    const date = clock.today();
    if (!isSchoolDay(date)) return;
    const { oneOf } = drawsFor('attendance');
    const rare = ['LATE', 'ABSENT', 'EXCUSED'] as const;
    students.where('sectionId', sections.all()[0]!.id).forEach(({ id: studentId, sectionId }, index) =>
      attendance.add({
        id: `attendance-${date}-${studentId}`,
        studentId,
        sectionId: sectionId!,
        date,
        status: rare[index] ?? oneOf(['PRESENT', 'PRESENT', 'PRESENT', 'PRESENT', 'LATE', 'ABSENT']),
      }),
    );
  },
  /** The six students of the ninth grade's sections, on the last two school days before today. */
  alnoor: ({ attendance, clock, students }) => {
    const days = [1, 2, 3, 4]
      .map((days) => daysBefore(clock, days))
      .filter(isSchoolDay)
      .slice(0, 2);
    const present = students.all().filter(({ sectionId }) => sectionId === 'ninth-a' || sectionId === 'ninth-b');
    for (const day of days) {
      const date = ymdOf(new Date(day));
      present.forEach(({ id, sectionId }, index) =>
        attendance.add({
          id: `attendance-${date}-${id}`,
          studentId: id,
          sectionId: sectionId!,
          date,
          status: index === 2 ? 'ABSENT' : index === 4 ? 'LATE' : 'PRESENT',
        }),
      );
    }
  },
};
