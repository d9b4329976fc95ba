/*
 * Shows a student's attendance from one summary query: the rate, a row of weekday chips, the
 * absences and a link to the gate history. StudentPage supplies the id and ReadPage the summary,
 * and both are passed down as props. Days holds the chosen chip, which decides whether the recent
 * sessions of the summary are listed or the lessons of one weekday. For a weekday, the timetable
 * is read as a second query further down, in WeekdaySessions.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { canOpen, openRoute, useAppNavigation } from '../../../core/navigation';
import { useToday } from '../../../core/useToday';
import type { DayOfWeek } from '../../../core/weekdays';
import { useStudentAttendanceSummary } from '../../../features/students/familyQueries';
import type { AttendanceSummary } from '../../../features/students/records';
import {
  Chip,
  ChipScroller,
  EmptyNote,
  font,
  Glass,
  GroupCard,
  Row,
  SectionHeader,
  Text,
  theme,
  Well,
} from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { dayName, formatDate } from '../../../ui/student';
import { ReadPage, StudentPage } from '../StudentPage';
import { RateCard, rateText } from './RateCard';
import { RecentSessions } from './RecentSessions';
import { AbsenceRow } from './rows';
import { dateForWeekdayThisWeek } from './weekday';
import { WeekdaySessions } from './WeekdaySessions';

const HELP = helpOf('نسبة حضور الطالب وسجلّ حضوره اليومي.', 'اضغط أي يوم لعرض تفاصيله.');

/** A student's attendance rate and daily records. */
export const AttendanceScreen = () => (
  <StudentPage title="الحضور" info={HELP}>
    {(studentId) => <Attendance studentId={studentId} />}
  </StudentPage>
);

/**
 * A component of its own, so that the query hook runs only once StudentPage has an id to give.
 * Called directly in the render function there, the hook would run on some renders and not on
 * others.
 */
const Attendance = ({ studentId }: { studentId: string }) => (
  <ReadPage query={useStudentAttendanceSummary(studentId)} failureTitle="تعذّر تحميل الحضور">
    {(summary) => (
      <>
        <RateCard {...summary} />
        <Days studentId={studentId} summary={summary} />
        <SectionHeader title="أحداث الغياب والتأخّر" />
        <Glass>
          {summary.absenceEvents.length === 0 && <EmptyNote icon="check" text="لا توجد أحداث غياب أو تأخّر" />}
          <GroupCard bare>
            {summary.absenceEvents.map((event, index) => (
              <AbsenceRow key={index} event={event} />
            ))}
          </GroupCard>
        </Glass>
        <GateLink studentId={studentId} />
      </>
    )}
  </ReadPage>
);

/**
 * The chips come from summary.weekly, so a weekday that is missing there cannot be chosen.
 */
function Days({ studentId, summary }: { studentId: string; summary: AttendanceSummary }) {
  // The word 'all' stands apart from the weekday numbers, because Sunday is 0 and a test for a
  // falsy value would take it for no choice.
  const [day, setDay] = useState<DayOfWeek | 'all'>('all');
  return (
    <>
      <SectionHeader title="حسب أيام الأسبوع" />
      <ChipScroller>
        <Chip label={`الكل · ${rateText(summary.ratePercent)}`} active={day === 'all'} onPress={() => setDay('all')} />
        {summary.weekly.map(({ dayOfWeek, dayName: name, ratePercent }) => (
          <Chip
            key={dayOfWeek}
            label={`${name} · ${rateText(ratePercent)}`}
            active={day === dayOfWeek}
            onPress={() => setDay(dayOfWeek)}
          />
        ))}
      </ChipScroller>
      {day === 'all' ? (
        <Details title="آخر الحصص">
          <RecentSessions sessions={summary.recentSessions} />
        </Details>
      ) : (
        <Weekday studentId={studentId} day={day} summary={summary} />
      )}
    </>
  );
}

/**
 * The summary may have no byWeekday, or no entry for this day. Both give an empty list of records,
 * and the lessons of the day then show as not recorded.
 */
function Weekday({ studentId, day, summary }: { studentId: string; day: DayOfWeek; summary: AttendanceSummary }) {
  // If today is Wednesday 2026-01-07, day 0 gives 2026-01-04 and day 6 gives 2026-01-10, which is
  // still to come.
  const date = dateForWeekdayThisWeek(day, useToday());
  return (
    <Details title={`حصص ${dayName(day)} — ${formatDate(date)}`} hint="حصص هذا الأسبوع وحالة حضورها — تتحدّث يومياً">
      <WeekdaySessions studentId={studentId} day={day} date={date} recorded={summary.byWeekday?.[day] ?? []} />
    </Details>
  );
}

function Details({ title, hint, children }: { title: string; hint?: string; children: ReactNode }) {
  const { ink, ink2 } = theme();
  return (
    <Glass style={styles.details}>
      <View style={styles.heading}>
        <Text role="heading" style={[styles.title, font(600, 'display'), { color: ink }]}>
          {title}
        </Text>
        {hint && <Text style={[styles.hint, { color: ink2 }]}>{hint}</Text>}
      </View>
      {children}
    </Glass>
  );
}

function GateLink({ studentId }: { studentId: string }) {
  const navigation = useAppNavigation();
  // The row is left out when canOpen refuses the route, so there is nothing to press that could
  // not be opened. The hook above has to stay before this return.
  if (!canOpen(navigation, 'GateScanHistory')) return null;
  return (
    <GroupCard>
      <Row
        leading={<Well icon="finger" />}
        title="سجل بصمة الدخول/الخروج"
        subtitle="كل بصمات الطالب على جهاز البوابة"
        onPress={() => openRoute(navigation, 'GateScanHistory', { studentId })}
      />
    </GroupCard>
  );
}

const styles = StyleSheet.create({
  details: { paddingVertical: 12 },
  heading: { gap: 2, paddingHorizontal: 14 },
  title: { fontSize: 16 },
  hint: { fontSize: 12 },
});
