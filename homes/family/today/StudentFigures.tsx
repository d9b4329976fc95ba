/*
 * Turns a student's average, rank and attendance into three metrics for OrbitStats, each with a
 * text and a percentage. percentFigure and rankFigure do the converting and give a dash and 0
 * percent where there is no number. Average and attendance open the Record route, each at its own
 * view.
 */
import { openRoute, useAppNavigation } from '../../../core/navigation';
import type { AttendanceSummary, StudentGrades, StudentRank } from '../../../features/students/records';
import { OrbitStats } from '../../../ui';
import { rankPercent } from './classes';

interface Props {
  /** Each is undefined until it is loaded, or if loading failed. */
  grades: StudentGrades | undefined;
  rank: StudentRank | undefined;
  attendance: AttendanceSummary | undefined;
}

/** The student's average, rank and attendance rate. */
export function StudentFigures({ grades, rank, attendance }: Props) {
  const navigation = useAppNavigation();
  // Returns the press handler instead of navigating, so it can be called while rendering.
  const openRecord = (view: 'grades' | 'attendance') => () => openRoute(navigation, 'Record', { view });
  return (
    <OrbitStats
      testID="student-orbit"
      metrics={[
        {
          label: 'المعدّل',
          icon: 'trend',
          tone: 'ok',
          ...percentFigure(grades?.weightedAverage),
          sub: grades && `${grades.grades.length} تقييماً`,
          onOpen: openRecord('grades'),
        },
        { label: 'الترتيب', icon: 'trophy', tone: 'sec', ...rankFigure(rank) },
        {
          label: 'الحضور',
          icon: 'calendar',
          ...percentFigure(attendance?.ratePercent),
          onOpen: openRecord('attendance'),
        },
      ]}
    />
  );
}

/**
 * The loose comparison catches null and undefined, while a real 0 is shown as 0%.
 */
const percentFigure = (percent: number | null | undefined) =>
  percent == null ? { value: '—', pct: 0 } : { value: String(percent), unit: '%', pct: percent };

/**
 * Rank 3 of 30 gives "/30" and 28 / 30 * 100 = 93.3 percent. Without a total, the unit is left
 * out.
 */
function rankFigure({ rank, totalStudents }: Partial<StudentRank> = {}) {
  if (rank == null) return { value: '—', pct: 0 };
  const total = totalStudents ?? 0;
  return {
    value: String(rank),
    unit: total ? `/${total}` : undefined,
    sub: 'ضمن شعبتك',
    pct: rankPercent(rank, total),
  };
}
