/*
 * Builds a student's day out of several reads: figures, today's classes, latest marks and
 * behavioral notes. StudentPage supplies the student id, and Day starts the reads together and
 * shows a loading view until each has data or an error. Only a missing profile replaces the whole
 * screen. If another read fails, the rest is still drawn, under a banner that repeats all the
 * reads.
 */
import { StyleSheet } from 'react-native';

import { useAuthStore } from '../../../core/session/store';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { openRoute, useAppNavigation } from '../../../core/navigation';
import { getErrorMessage } from '../../../core/http/errors';
import { BehavioralNotesCard } from '../../../features/behavioralNotes/BehavioralNotesCard';
import {
  useGuardianChildren,
  useShownStudent,
  useStudentAttendanceSummary,
  useStudentGrades,
  useStudentRank,
  useStudentTimetable,
} from '../../../features/students/familyQueries';
import type { StudentGrades } from '../../../features/students/records';
import { BoardSection, EmptyNote, FailureLine, GroupCard, Icon, LoadingView, Screen, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { helpOf } from '../../../ui/chrome';
import type { Reading } from '../../../ui/lists';
import { StateView } from '../../../ui/student';
import { GradeRow } from '../grades/GradeRow';
import { useHomeTime } from '../../../core/useHomeTime';
import { StudentPage } from '../StudentPage';
import { StudentFigures } from './StudentFigures';
import { TodayClasses } from './TodayClasses';

const HELP = helpOf(
  'ملخّص يوم الطالب: معدّله وترتيبه ونسبة حضوره، وحصص اليوم وآخر العلامات.',
  'اضغط المعدّل أو الحضور لعرض تفاصيله.',
);

export const HomeScreen = () => (
  <StudentPage title="اليوم" info={HELP}>
    {(studentId) => <Day studentId={studentId} />}
  </StudentPage>
);

/**
 * A read that failed no longer counts as waiting, so one error can't keep the loading view up
 * forever. Null counts as loaded, because only undefined means that nothing has come yet.
 */
const isWaiting = ({ data, error }: Reading<unknown>) => data === undefined && !error;

function Day({ studentId }: { studentId: string }) {
  const navigation = useAppNavigation();
  const guardianId = useAuthStore(({ user }) => user?.guardianId);
  const profile = useShownStudent(studentId);
  const rank = useStudentRank(studentId);
  const attendance = useStudentAttendanceSummary(studentId);
  const grades = useStudentGrades(studentId);
  const timetable = useStudentTimetable(studentId);
  const children = useGuardianChildren(guardianId);
  // Without a guardianId the children's read is left out, so it can't hold up the loading view or
  // raise the banner, and a refresh doesn't ask for it.
  const reads = [profile, rank, attendance, grades, timetable, ...(guardianId ? [children] : [])];
  const now = useHomeTime(reads);
  // Repeats every read in the list, also those that succeeded. The screen's onRefresh and the
  // banner share it.
  const [refresh, refreshing] = useOneAtATime(() => Promise.all(reads.map(({ refetch }) => refetch())));

  // Both early returns must stay below the hooks, which have to run at each render.
  if (reads.some(isWaiting)) return <LoadingView />;
  // Tests the data and not the error, so a profile that is still there stays on screen even if its
  // latest read failed. The retry here repeats the profile only.
  if (!profile.data) {
    const retry = () => void profile.refetch();
    return <StateView tone="error" title="تعذّر تحميل الملف" message={getErrorMessage(profile.error)} onRetry={retry} />;
  }
  // The banner goes by the errors, the sections by their data. A section that still has older data
  // therefore keeps showing it under the banner.
  return (
    <Screen scroll edges={['left', 'right']} onRefresh={refresh} refreshing={refreshing}>
      {reads.some(({ error }) => error) && <Incomplete onRetry={() => void refresh()} />}
      <StudentFigures grades={grades.data} rank={rank.data} attendance={attendance.data} />
      <BoardSection
        title="حصص اليوم"
        icon="clock"
        link="الجدول الأسبوعي"
        onLink={() => openRoute(navigation, 'Timetable', { studentId })}
        flush
        testID="section-today-classes"
      >
        {timetable.data ? <TodayClasses timetable={timetable.data} now={now} /> : <Failure of={timetable} />}
      </BoardSection>
      <BoardSection
        title="آخر الدرجات"
        icon="cap"
        link="كل الدرجات"
        onLink={() => openRoute(navigation, 'Record', { view: 'grades' })}
        flush
        testID="section-recent-grades"
      >
        {grades.data ? <LatestMarks grades={grades.data.grades} /> : <Failure of={grades} />}
      </BoardSection>
      {guardianId && <BehavioralNotesCard studentId={studentId} />}
    </Screen>
  );
}

/**
 * Shows the first three marks in the order received and does no sorting of its own.
 */
const LatestMarks = ({ grades }: Pick<StudentGrades, 'grades'>) =>
  grades.length === 0 ? (
    <EmptyNote icon="file" text="لا توجد علامات بعد" />
  ) : (
    <GroupCard bare>
      {grades.slice(0, 3).map((grade) => (
        <GradeRow key={grade.id} grade={grade} />
      ))}
    </GroupCard>
  );

/** Shown instead of the records, so that a failed request doesn't look like an empty list. */
const Failure = ({ of: { error } }: { of: Reading<unknown> }) => <FailureLine text={getErrorMessage(error)} />;

function Incomplete({ onRetry }: { onRetry: () => void }) {
  // Colors are read while rendering and not kept in the styles below, which are created once when
  // the module loads.
  const { danger, dangerSoft } = theme();
  return (
    <Press onPress={onRetry} style={[styles.banner, { backgroundColor: dangerSoft, borderColor: danger }]}>
      <Icon name="alert" size={18} color={danger} />
      <Text style={[styles.reason, { color: danger }]}>تعذّر تحميل بعض البيانات — اضغط لإعادة المحاولة</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  banner: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 14,
  },
  reason: { flex: 1, fontSize: 13, fontWeight: '600' },
});
