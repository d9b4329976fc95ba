/*
 * Shows three figures as rings: attendance, number of students and today's classes. The totals
 * come ready from the overview, while the number of remaining classes is worked out from the list
 * and the current time.
 */
import type { HhmmTime } from '../../core/dates';
import { figureText, num } from '../../core/figures';
import type { TeacherOverview } from '../../features/reports/records';
import { OrbitStats } from '../../ui';
import { changeText, remainingLessons, remainingText, type TeacherClass } from './day';

interface Props {
  kpis: TeacherOverview['kpis'];
  classes: TeacherClass[];
  now: HhmmTime;
}

export function TeacherFigures({ kpis, classes, now }: Props) {
  // Attendance may be null. Then the percent sign is left out and the ring stays at 0, but a true
  // 0 keeps its sign.
  const { sectionAttendanceRatePercent: rate, studentCount, sectionCount, todayClassCount } = kpis;
  // Fills the third ring with the share already taught: with 5 classes today and 2 remaining, (5 -
  // 2) / 5 * 100 = 60. A day without classes gives 0 instead of a division by zero.
  const remaining = remainingLessons(classes, now);
  return (
    <OrbitStats
      testID="teacher-orbit"
      metrics={[
        {
          icon: 'check',
          tone: 'ok',
          label: 'حضور شعبي',
          value: figureText(rate),
          unit: rate == null ? undefined : '%',
          sub: changeText(kpis.attendanceRateDeltaPercent),
          pct: rate ?? 0,
        },
        {
          icon: 'users',
          label: 'طلابي',
          value: num(studentCount),
          sub: sectionCount ? `في ${num(sectionCount)} شعب` : undefined,
          pct: 100,
        },
        {
          icon: 'clock',
          tone: 'sec',
          label: 'حصص اليوم',
          value: num(todayClassCount),
          sub: remainingText(remaining),
          pct: todayClassCount > 0 ? ((todayClassCount - remaining) / todayClassCount) * 100 : 0,
        },
      ]}
    />
  );
}
