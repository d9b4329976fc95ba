/*
 * Fills the sample institute with attendance in an order that matters. Policies come first, then
 * gate readings for pupils and teachers, then saveEndedDays, and last some of the resulting
 * absences are excused. Chance comes from one seeded generator, so adding or reordering draws
 * changes the data that follow.
 */
import { dateOf, type HhmmTime, minutesOf, type YmdDate } from '../../core/dates';
import { minutesToTime } from '../../features/timetabling/time';
import { AFTERNOON_FROM } from '../academic/manara';
import { activeYearOf } from '../academic/years';
import type { Institute } from '../institute';
import { seededRandom } from '../sample/seededRandom';
import { saveEndedDays } from './endedDays';
import { weekdayOf } from './heldLessons';
import { hoursOf } from './judgement';
import { confirmDay, pupilDay } from './pupilDays';
import { punch, schoolDays } from './sampleReadings';

const morning = { startTime: '08:00', endTime: '13:10' };
const afternoon = { startTime: '13:30', endTime: '18:40' };
const reasons = ['مرض', 'مراجعة طبية', 'ظرف عائلي', 'سفر'];

/** Hours for every grade, and the readings of 30 school days and of today. */
export function addToManara(manara: Institute): void {
  const { accounts, attendance, clock, sections, students } = manara;
  addPolicies(manara);
  const today = clock.today();
  const days = schoolDays(30, today);
  // Today joins unless it is Friday or Saturday, the days that addPolicies closes.
  if (weekdayOf(today) <= 4) days.unshift(today);
  const { happens, below, oneOf } = seededRandom('attendance');

  const comeAndGo = (id: string, date: YmdDate, { startTime, endTime }: { startTime: HhmmTime; endTime: HhmmTime }) => {
    // Lots 0 to 2 stay away without any reading. Lot 3 comes 90 minutes early, at 06:30 for an
    // 08:00 start, outside the 60 minutes that count. Lots 4 to 9 come at least 11 minutes late,
    // just past the pupils' tolerance of 10.
    const lot = below(100);
    if (lot < 3) return;
    // Most are in time, some late, and a few come long before the hours that count.
    const entry = lot === 3 ? -90 : lot < 10 ? 11 + below(40) : -below(35);
    punch(manara, id, date, minutesToTime(minutesOf(startTime) + entry), 'CHECK_IN');
    punch(manara, id, date, minutesToTime(minutesOf(endTime) + below(15)), 'CHECK_OUT');
  };

  // Splits the sections at the same index as addPolicies does. If the two differed, pupils would
  // come at hours that their policy doesn't expect.
  const shifts = new Map(sections.all().map(({ id }, index) => [id, index < AFTERNOON_FROM ? morning : afternoon]));
  const pupils = students.all().filter(({ sectionId, status }) => sectionId && status === 'ACTIVE');
  const teachers = accounts.where('role', 'TEACHER');
  for (const date of days) {
    pupils.forEach(({ id, sectionId }) => comeAndGo(id, date, shifts.get(sectionId!)!));
    for (const { id } of teachers) {
      const taught = manara.lessons
        .where('teacherId', id)
        .filter(({ dayOfWeek }) => dayOfWeek === dateOf(date).getDay());
      const hours = hoursOf(taught);
      // A teacher without lessons on that weekday has no hours and leaves no readings.
      if (hours) comeAndGo(id, date, hours);
    }
  }
  // Must follow the readings, from which the ended days are judged, and precede the search for
  // absences below.
  manara.written.until = dateOf(activeYearOf(manara)!.startDate);
  saveEndedDays(manara);

  const absences = attendance.all().filter(({ status }) => status === 'ABSENT' && happens(0.3));
  const confirmed = absences.map(({ studentId, date }) => pupilDay(manara, students.get(studentId), date));
  // Excusing an absence agrees with the gate's ABSENT, so needsDecision doesn't ask for these days
  // again.
  confirmed.forEach((day) => confirmDay(manara, day, { status: 'EXCUSED', excuseReason: oneOf(reasons) }));
}

function addPolicies({ grades, policies, sections }: Institute): void {
  const rest = { lateToleranceMinutes: 10, earlyCheckInMinutes: 60 };
  for (const { id: gradeId } of grades.all()) {
    const ofGrade = { ...rest, ...morning, gradeId, sectionId: null };
    policies.add({ ...ofGrade, id: `policy-${gradeId}`, dayOfWeek: null, isSchoolDay: true });
    for (const day of [5, 6] as const) {
      policies.add({ ...ofGrade, id: `policy-${gradeId}-${day}`, dayOfWeek: day, isSchoolDay: false });
    }
  }
  // An afternoon section needs its own Friday and Saturday policies. policyFor looks through the
  // section's policies before the grade's, so its every-day policy would otherwise make Friday a
  // school day.
  for (const { id, gradeId } of sections.all().slice(AFTERNOON_FROM)) {
    const ofSection = { ...rest, ...afternoon, gradeId, sectionId: id };
    policies.add({ ...ofSection, id: `policy-${id}`, dayOfWeek: null, isSchoolDay: true });
    for (const day of [5, 6] as const) {
      policies.add({ ...ofSection, id: `policy-${id}-${day}`, dayOfWeek: day, isSchoolDay: false });
    }
  }
}
