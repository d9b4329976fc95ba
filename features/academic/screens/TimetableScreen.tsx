import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatTimeRange, hhmmOf, type HhmmTime } from '../../../core/dates';
import { getErrorMessage } from '../../../core/http/errors';
import { useAuth } from '../../../core/session/operations';
import { todayDayIndex } from '../../../core/weekdays';
import {
  EmptyNote,
  ErrorView,
  GroupCard,
  LoadingView,
  Screen,
  Segmented,
  Tag,
  Text,
  theme,
  TimelineRow,
} from '../../../ui';
import { WeekBoard } from '../WeekBoard';
import { useClassSchedule } from '../queries';
import type { ClassScheduleEntry } from '../records';
import { sectionLabel } from '../rules';
import { classState, daySummary, entriesForDay } from '../week';

const MODES = [
  { value: 'today', label: 'اليوم' },
  { value: 'week', label: 'الأسبوع' },
] as const;

const STATE_TAGS = {
  done: { label: 'تمّت', tone: 'ok', icon: 'check' },
  now: { label: 'جارية', tone: 'pri' },
  next: { label: 'قادمة', tone: 'neutral' },
} as const;

/** A teacher's own lessons, of today or of the whole week. */
export function TimetableScreen() {
  const { user } = useAuth();
  const lessons = useClassSchedule({ teacherId: user?.id });
  const [chosenMode, setChosenMode] = useState<(typeof MODES)[number]['value']>();

  if (lessons.isError) {
    return <ErrorView message={getErrorMessage(lessons.error)} onRetry={() => void lessons.refetch()} />;
  }
  if (!lessons.data) return <LoadingView />;

  const todays = entriesForDay(lessons.data, todayDayIndex());
  const mode = chosenMode ?? (todays.length > 0 ? 'today' : 'week');
  return (
    <Screen scroll onRefresh={() => void lessons.refetch()} refreshing={lessons.isRefetching}>
      <Segmented testID="timetable-mode" options={MODES} value={mode} onChange={setChosenMode} />
      {mode === 'today' ? (
        <Today entries={todays} />
      ) : (
        <WeekBoard entries={lessons.data} showSection showCounts emptyText="لا حصص مُسندة إليك بعد." />
      )}
    </Screen>
  );
}

function Today({ entries }: { entries: ClassScheduleEntry[] }) {
  const now = hhmmOf(new Date());
  return (
    <>
      <Text testID="timetable-day-summary" style={[styles.summary, { color: theme().ink2 }]}>
        {daySummary(entries)}
      </Text>
      {entries.length === 0 && <EmptyNote icon="calendar" text="لا حصص لك اليوم — تصفّح «الأسبوع» لبقية أيامك." />}
      <GroupCard bare>
        {entries.map((entry) => (
          <TodaysLesson key={entry.id} entry={entry} now={now} />
        ))}
      </GroupCard>
    </>
  );
}

function TodaysLesson({ entry, now }: { entry: ClassScheduleEntry; now: HhmmTime }) {
  const { subject, section, startTime, endTime } = entry;
  const state = classState(entry, now);
  const place = sectionLabel(section.grade?.name, section.name);
  return (
    <View testID={`today-class-${entry.id}`}>
      <TimelineRow
        time={withoutLeadingZero(startTime)}
        sub={`حتى ${withoutLeadingZero(endTime)}`}
        title={subject.name}
        detail={`${place} · ${formatTimeRange(startTime, endTime)}`}
        state={state}
        trailing={<Tag {...STATE_TAGS[state]} />}
      />
    </View>
  );
}

const withoutLeadingZero = (time: HhmmTime) => time.replace(/^0/, '');

const styles = StyleSheet.create({
  summary: { fontSize: 13, textAlign: 'center' },
});
