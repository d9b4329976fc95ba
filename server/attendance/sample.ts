import { dateOf, stepDays, type YmdDate } from '../../core/dates';
import type { Feature, Institute } from '../institute';
import { drawsFor } from '../sample/draws';
import type { StudentRecord } from '../students/records';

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
  /** The six students of the ninth grade's sections, on the last two school days before today; and all of last year's. */
  alnoor: (alnoor) => {
    const { clock, students, years } = alnoor;
    const twoDays = (from: YmdDate, step: number) =>
      [1, 2, 3, 4]
        .map((days) => stepDays(from, step * days))
        .filter(isSchoolDay)
        .slice(0, 2);
    const ninth = students.all().filter(({ sectionId }) => sectionId === 'ninth-a' || sectionId === 'ninth-b');
    twoDays(clock.today(), -1).forEach((date) => addDay(alnoor, date, ninth));
    const lastYears = students.where('academicYearId', 'alnoor-year-last');
    twoDays(years.get('alnoor-year-last').startDate, 1).forEach((date) => addDay(alnoor, date, lastYears));
  },
};

const addDay = ({ attendance }: Institute, date: YmdDate, present: readonly StudentRecord[]) =>
  present.forEach(({ id, sectionId }, index) =>
    attendance.add({
      id: `attendance-${date}-${id}`,
      studentId: id,
      sectionId: sectionId!,
      date,
      status: index === 2 ? 'ABSENT' : index === 4 ? 'LATE' : 'PRESENT',
    }),
  );
