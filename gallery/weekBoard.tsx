/*
 * Shows the week board three ways: with counts and sections, with editing callbacks, and without
 * lessons. The first two share one list of lessons.
 */
import type { DayOfWeek } from '../core/weekdays';
import { WeekBoard } from '../features/academic/WeekBoard';
import type { ClassScheduleEntry } from '../features/academic/records';
import { Shown } from './Shown';

/**
 * The id joins day and start, as in 0-08:00, so two lessons may not start together on one day. The
 * subject's name doubles as its id.
 */
const lesson = (dayOfWeek: DayOfWeek, startTime: string, name: string): ClassScheduleEntry => ({
  id: `${dayOfWeek}-${startTime}`,
  sectionId: 'section',
  subjectId: name,
  teacherId: null,
  dayOfWeek,
  startTime,
  endTime: '23:00',
  subject: { id: name, name },
  section: { name: 'أ', grade: { name: 'الصف التاسع' } },
  teacher: null,
});

/**
 * Days 0, 1, 3 and 5 hold four, one, two and one lessons; the other days stay empty on purpose of
 * comparison.
 */
const WEEK = [
  lesson(0, '08:00', 'الرياضيات'),
  lesson(0, '08:50', 'اللغة العربية'),
  lesson(0, '09:45', 'الفيزياء والكيمياء'),
  lesson(0, '10:40', 'التاريخ'),
  lesson(1, '13:05', 'علم الأحياء والأرض'),
  lesson(3, '08:00', 'اللغة الإنجليزية'),
  lesson(3, '08:50', 'الجغرافيا'),
  lesson(5, '10:00', 'مذاكرة'),
];

const press = () => {};

export default function WeekBoardPage() {
  return (
    <>
      <Shown name="WeekBoard with counts and sections">
        <WeekBoard entries={WEEK} showCounts showSection />
      </Shown>
      <Shown name="WeekBoard for editing">
        <WeekBoard entries={WEEK} onEntry={press} onAdd={press} />
      </Shown>
      <Shown name="WeekBoard without lessons">
        <WeekBoard entries={[]} />
      </Shown>
    </>
  );
}
