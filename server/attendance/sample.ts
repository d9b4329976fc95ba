import { ymdOf } from '../../core/dates';
import type { Feature } from '../institute';
import { daysBefore } from '../sample/times';

export const samples: Feature['samples'] = {
  /** The six students of the ninth grade's sections, on the last two school days before today. */
  alnoor: ({ attendance, clock, students }) => {
    const isSchoolDay = (moment: string) => new Date(moment).getDay() <= 4;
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
