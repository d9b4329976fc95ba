/*
 * Draws the day's classes as a timeline in the order given, each tagged as done, running or
 * coming. The state is derived from the class and `now` at every render, so the parent moves the
 * timeline on by passing a new time. Pressing a class opens a dialog first, and only its first
 * button reports the class through `onAssess`.
 */
import { formatTimeRange, type HhmmTime, shortTime12 } from '../../core/dates';
import { sectionLabel } from '../../features/academic/rules';
import { BoardSection, EmptyNote, showAppAlert, Tag, TimelineRow } from '../../ui';
import { Press } from '../../ui/board';
import { stateOfLesson, type TeacherClass } from './day';

interface Props {
  classes: TeacherClass[];
  now: HhmmTime;
  onAssess: (lesson: TeacherClass) => void;
  onAll: () => void;
}

/**
 * Indexed by the result of `stateOfLesson`, so each state it can return needs an entry here. `as
 * const` keeps the tones and icon as literal types, which `Tag` can check.
 */
const TAGS = {
  done: { label: 'تمّ', tone: 'ok', icon: 'check' },
  now: { label: 'جارية', tone: 'pri' },
  next: { label: 'قادمة' },
} as const;

export function DaySchedule({ classes, now, onAssess, onAll }: Props) {
  // The closing button has no handler: it only dismisses the dialog.
  const offer = (lesson: TeacherClass) =>
    showAppAlert(
      `${lesson.subjectName} · ${sectionLabel(lesson.gradeName, lesson.sectionName)}`,
      formatTimeRange(lesson.startTime, lesson.endTime),
      [
        { text: 'تقييم جديد لهذه الشعبة', onPress: () => onAssess(lesson) },
        { text: 'إغلاق', style: 'cancel' },
      ],
    );
  return (
    <BoardSection title="جدول اليوم" icon="clock" link="الجدول الكامل" onLink={onAll} flush testID="section-schedule">
      {!classes.length && <EmptyNote icon="calendar" text="لا حصص اليوم." />}
      {classes.map((lesson) => {
        const { id, subjectName, gradeName, sectionName, startTime, endTime } = lesson;
        const label = sectionLabel(gradeName, sectionName);
        // Computed once and used for the row, the tag and the spoken hint, so that the three
        // agree.
        const state = stateOfLesson(lesson, now);
        return (
          <Press
            key={id}
            role="button"
            aria-label={`${subjectName}، ${label}`}
            accessibilityHint={`${formatTimeRange(startTime, endTime)}، ${TAGS[state].label}`}
            onPress={() => offer(lesson)}
            testID={`class-${id}`}
          >
            <TimelineRow
              time={shortTime12(startTime)}
              sub={`حتى ${shortTime12(endTime)}`}
              title={subjectName}
              detail={label}
              state={state}
              trailing={<Tag {...TAGS[state]} />}
            />
          </Press>
        );
      })}
    </BoardSection>
  );
}
