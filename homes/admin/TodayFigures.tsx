/*
 * Turns the administrator's overview into the four metrics at the top of the dashboard: students,
 * attendance in lessons, running classes and attendance at the gate. Lessons and gate have
 * separate counts and separate rates. A missing rate is kept apart from a rate of 0 up to the last
 * step, where it loses its percent sign.
 */
import { figureText, num } from '../../core/figures';
import type { AdminOverview, StatusCounts } from '../../features/reports/records';
import { OrbitStats } from '../../ui';

interface Props {
  overview: AdminOverview;
  /** Whether to show how many students are present today. */
  countsPresent: boolean;
  onStudents: () => void;
}

/**
 * Tells "nothing recorded yet" from a real 0: with 5 absent and nobody present the sum is 5, so
 * the counts are shown.
 */
const hasRecords = ({ present, late, absent, excused }: StatusCounts) => present + late + absent + excused > 0;

export function TodayFigures({ overview, countsPresent, onStudents }: Props) {
  const { headline, todayAttendance: lessons, todayDailyAttendance: gate, nowClasses } = overview;
  const { todayAttendanceRatePercent: lessonRate, todayDailyAttendanceRatePercent: gateRate } = headline;
  // Names at most two subjects, while the metric's value counts all running classes.
  const running = nowClasses.slice(0, 2).map(({ subjectName }) => subjectName);
  // Undefined makes the first metric fall back to its general caption.
  const present = countsPresent ? lessons.students : undefined;
  // Without a lesson rate the students' ring is full and the attendance ring empty. The ring of
  // running classes has no rate behind it: it is 40 with a class and 0 without.
  return (
    <OrbitStats
      testID="admin-orbit"
      metrics={[
        {
          icon: 'users',
          label: 'الطلاب',
          value: num(headline.enrolledStudents),
          sub: present == null ? 'الطلاب النشطون' : `${num(present)} حاضراً اليوم`,
          pct: lessonRate ?? 100,
          onOpen: onStudents,
          testID: 'orbit-students',
        },
        {
          icon: 'check',
          tone: 'ok',
          label: 'حضور اليوم',
          value: figureText(lessonRate),
          unit: lessonRate == null ? undefined : '%',
          sub: hasRecords(lessons)
            ? `${num(lessons.absent)} غياب · ${num(lessons.late)} تأخّر · ${num(lessons.excused)} بعذر`
            : 'لم يُسجَّل حضور اليوم بعد.',
          pct: lessonRate ?? 0,
        },
        {
          icon: 'clock',
          tone: 'sec',
          label: 'حصص جارية',
          value: num(nowClasses.length),
          sub: running.join(' · ') || 'لا حصص جارية الآن.',
          pct: running.length ? 40 : 0,
        },
        {
          icon: 'finger',
          tone: 'acc',
          label: 'دوام البصمة',
          value: figureText(gateRate),
          unit: gateRate == null ? undefined : '%',
          sub: hasRecords(gate) ? `${num(gate.present + gate.late)} حاضر اليوم (بصمة)` : 'لم يُسجَّل دوام اليوم بعد',
          pct: gateRate ?? 0,
        },
      ]}
    />
  );
}
