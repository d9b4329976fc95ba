/*
 * Lists the lessons of the current day on a timeline, each marked as over, running or still to
 * come. classesOf picks and classifies them, and TRAILING turns the state into the mark on the
 * row.
 */
import { formatTime12, hhmmOf } from '../../../core/dates';
import type { DayOfWeek } from '../../../core/weekdays';
import type { ClassScheduleEntry } from '../../../features/academic/records';
import { EmptyNote, Icon, Tag, theme, TimelineRow } from '../../../ui';
import { classesOf, noClassesText } from './classes';

interface Props {
  timetable: ClassScheduleEntry[];
  now: Date;
}

export function TodayClasses({ timetable, now }: Props) {
  // Weekday and time come from the same now, so they can't belong to different days.
  const today = now.getDay() as DayOfWeek;
  const classes = classesOf(timetable, today, hhmmOf(now));
  if (classes.length === 0) return <EmptyNote icon="calendar" text={noClassesText(today)} />;
  return classes.map(({ lesson, state }) => {
    const [clock = '', half] = formatTime12(lesson.startTime).split(' ');
    return (
      <TimelineRow
        key={lesson.id}
        time={clock}
        sub={half}
        title={lesson.subject.name}
        detail={lesson.teacher?.fullName}
        state={state}
        trailing={TRAILING[state]()}
      />
    );
  });
}

/**
 * Functions, so that theme() is read while rendering and not when the module loads.
 */
const TRAILING = {
  now: () => <Tag label="الآن" tone="pri" />,
  done: () => <Icon name="check" size={16} color={theme().success} />,
  next: () => null,
};
