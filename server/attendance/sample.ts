import { dateOf, firstOfMonth, stepDays, type YmdDate } from '../../core/dates';
import type { Feature, Institute } from '../institute';
import { hoursOf, noVerdict } from './judgement';
import { saveEndedDays } from './endedDays';
import { weekdayOf } from './heldLessons';
import { addToManara } from './manara';
import { confirmDay, dayId, pupilDay } from './pupilDays';
import { punch, schoolDays } from './sampleReadings';

/** On Thursdays the ninth grade's second section begins later. */
const isLateStart = (sectionId: string | null, date: YmdDate) => sectionId === 'ninth-b' && weekdayOf(date) === 4;

export const samples: Feature['samples'] = {
  manara: addToManara,
  alnoor: (alnoor) => {
    const { attendance, clock, policies, staffDays, students } = alnoor;
    const today = clock.today();
    const days = schoolDays(22, today);
    const hours = { gradeId: 'grade-ninth', lateToleranceMinutes: 15, earlyCheckInMinutes: 45, isSchoolDay: true };
    policies.add({
      ...hours,
      id: 'policy-ninth',
      sectionId: null,
      dayOfWeek: null,
      startTime: '07:45',
      endTime: '12:30',
    });
    policies.add({
      ...hours,
      id: 'policy-ninth-b-thursday',
      sectionId: 'ninth-b',
      dayOfWeek: 4,
      startTime: '09:00',
      endTime: '12:00',
    });

    // The second student is on no device.
    const known = students.where('academicYearId', 'alnoor-year-current').filter(({ id }) => id !== 'student-2');

    punch(alnoor, 'student-1', today, '08:05', 'CHECK_IN');
    punch(alnoor, 'student-3', today, '07:40', 'CHECK_IN');
    punch(alnoor, 'student-4', today, '06:50', 'CHECK_IN');
    punch(alnoor, 'student-5', today, '07:58', 'CHECK_IN');
    // On the two days before, the third was missing and the fifth came late.
    for (const date of days.slice(0, 2)) {
      for (const { id, sectionId } of known) {
        if (!sectionId?.startsWith('ninth') || id === 'student-3') continue;
        const [inTime, lateTime] = isLateStart(sectionId, date) ? ['08:50', '09:25'] : ['07:40', '08:20'];
        punch(alnoor, id, date, id === 'student-5' ? lateTime! : inTime!, 'CHECK_IN');
        punch(alnoor, id, date, '12:00', 'CHECK_OUT');
      }
    }
    addTeachersReadings(alnoor, [today, ...days]);
    // The school has worked with the app since last month.
    alnoor.written.until = dateOf(firstOfMonth(stepDays(firstOfMonth(today), -1)));
    saveEndedDays(alnoor);

    for (const date of days.slice(0, 2)) {
      confirmDay(alnoor, pupilDay(alnoor, students.get('student-2'), date), { status: 'PRESENT' });
    }
    // There is no day to excuse on weekdays without lessons.
    const excused = days.slice(5).find((date) => staffDays.find(`staff-day-alnoor-teacher-${date}`));
    if (excused) {
      staffDays.change(`staff-day-alnoor-teacher-${excused}`, {
        set: { status: 'EXCUSED', note: 'مرافقة الطلاب في المسابقة' },
      });
    }

    // Last year there was no gate: the days were kept by hand.
    const { startDate } = alnoor.years.get('alnoor-year-last');
    for (const date of schoolDays(2, startDate, 1)) {
      students.where('academicYearId', 'alnoor-year-last').forEach(({ id, sectionId }, index) => {
        const status = index === 2 ? 'ABSENT' : 'PRESENT';
        attendance.add({
          id: dayId(id, date),
          studentId: id,
          sectionId: sectionId!,
          date,
          status,
          verdict: noVerdict,
          confirmed: { status, note: null, excuseReason: null, against: null },
        });
      });
    }
  },
};

/** Both are on time, but the teacher who signs in by e-mail is late once and has no reading on two days. */
function addTeachersReadings(alnoor: Institute, days: YmdDate[]): void {
  for (const teacherId of ['alnoor-teacher', 'alnoor-teacher-03']) {
    const isMain = teacherId === 'alnoor-teacher';
    days.forEach((date, index) => {
      const taught = alnoor.lessons
        .where('teacherId', teacherId)
        .filter((lesson) => lesson.dayOfWeek === weekdayOf(date));
      const hours = hoursOf(taught);
      if (!hours || (isMain && (index === 4 || index === 6))) return;
      const isLate = isMain && index === 2;
      punch(alnoor, teacherId, date, isLate ? `${hours.startTime.slice(0, 3)}58` : '07:50', 'CHECK_IN');
      punch(alnoor, teacherId, date, hours.endTime, 'CHECK_OUT');
    });
  }
}
