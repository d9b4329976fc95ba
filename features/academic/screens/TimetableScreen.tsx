/*
 * Loads the signed-in teacher's lessons and shows them for today or for the whole week.
 * TimetableScreen holds the query and the current time; Lessons picks the day's entries and the
 * view; Today and TodaysLesson draw the day. The same now passes down to every row, so all of a
 * day's lessons are judged against one moment.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatTimeRange, hhmmOf, type HhmmTime } from '../../../core/dates';
import { useAuth } from '../../../core/session/operations';
import { useHomeTime } from '../../../core/useHomeTime';
import type { DayOfWeek } from '../../../core/weekdays';
import { EmptyNote, GroupCard, Screen, Segmented, Tag, Text, theme, TimelineRow } from '../../../ui';
import { Loaded } from '../../../ui/lists';
import { WeekBoard } from '../WeekBoard';
import { useClassSchedule } from '../queries';
import type { ClassScheduleEntry } from '../records';
import { sectionLabel } from '../rules';
import { classState, daySummary, entriesForDay } from '../week';

const MODES = [
  { value: 'today', label: 'اليوم' },
  { value: 'week', label: 'الأسبوع' },
] as const;

/**
 * The keys are the states that classState returns, so a new state there needs a tag here. Each
 * entry is spread into Tag as it is.
 */
const STATE_TAGS = {
  done: { label: 'تمّت', tone: 'ok', icon: 'check' },
  now: { label: 'جارية', tone: 'pri' },
  next: { label: 'قادمة', tone: 'neutral' },
} as const;

/** A teacher's own lessons, of today or of the whole week. */
export function TimetableScreen() {
  const { user } = useAuth();
  const lessons = useClassSchedule({ teacherId: user?.id });
  const now = useHomeTime([lessons]);
  return (
    <Screen scroll onRefresh={lessons.refetch}>
      <Loaded query={lessons}>{(entries) => <Lessons entries={entries} now={now} />}</Loaded>
    </Screen>
  );
}

function Lessons({ entries, now }: { entries: ClassScheduleEntry[]; now: Date }) {
  // getDay returns 0 for Sunday up to 6 for Saturday. TypeScript knows it only as a number, hence
  // the cast.
  const todays = entriesForDay(entries, now.getDay() as DayOfWeek);
  // Undefined means that the teacher has not chosen yet. Until then the view follows the day:
  // today if it has lessons, otherwise the week. A choice outlasts that rule, so picking today on
  // a free day shows the empty day.
  const [chosenMode, setChosenMode] = useState<(typeof MODES)[number]['value']>();
  const mode = chosenMode ?? (todays.length > 0 ? 'today' : 'week');
  return (
    <>
      <Segmented testID="timetable-mode" options={MODES} value={mode} onChange={setChosenMode} />
      {mode === 'today' ? (
        <Today entries={todays} now={hhmmOf(now)} />
      ) : (
        <WeekBoard entries={entries} showSection showCounts emptyText="لا حصص مُسندة إليك بعد." />
      )}
    </>
  );
}

function Today({ entries, now }: { entries: ClassScheduleEntry[]; now: HhmmTime }) {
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
  // An entry may come without its section. The place is then undefined and is filtered out of the
  // detail along with its separator, leaving only the time range.
  const place = section && sectionLabel(section.grade?.name, section.name);
  return (
    <View testID={`today-class-${entry.id}`}>
      <TimelineRow
        time={withoutLeadingZero(startTime)}
        sub={`حتى ${withoutLeadingZero(endTime)}`}
        title={subject.name}
        detail={[place, formatTimeRange(startTime, endTime)].filter(Boolean).join(' · ')}
        state={state}
        trailing={<Tag {...STATE_TAGS[state]} />}
      />
    </View>
  );
}

/**
 * Drops one zero at the start: "09:45" becomes "9:45", "10:30" stays as it is, and "00:15" becomes
 * "0:15".
 */
const withoutLeadingZero = (time: HhmmTime) => time.replace(/^0/, '');

const styles = StyleSheet.create({
  summary: { fontSize: 13, textAlign: 'center' },
});
