/*
 * Lets a teacher pick a section, a date and a lesson, then hands them on together through
 * `onContinue`. The choices build on each other: `LessonChoice` is mounted only once a section is
 * found, and offers the teacher's entries of the weekly schedule for the weekday of the date.
 * `SectionDateStep` owns the state, while `LessonChoice` only reports the picked entry upwards.
 * The button stays disabled until there are both a section and a lesson.
 */
import { useState } from 'react';

import { dateOf, formatTimeRange, type YmdDate } from '../../../core/dates';
import { getErrorMessage } from '../../../core/http/errors';
import { useAuth } from '../../../core/session/operations';
import { useKeyedState } from '../../../core/useKeyedState';
import { dayName, type DayOfWeek } from '../../../core/weekdays';
import { Button, Screen, SectionCard, Text, theme } from '../../../ui';
import { SelectField } from '../../../ui/formkit';
import { DateField } from '../../../ui/pickers/DateRangeField';
import { useClassSchedule } from '../../academic/queries';
import type { ClassScheduleEntry } from '../../academic/records';
import { entriesForDay } from '../../academic/week';
import { useActingTeacherId } from '../../accounts/actingTeacher';
import { useTeachersSections } from '../useTeachersSections';
import { useSelectedDate } from '../useSelectedDate';
import { RecordChips } from './RecordChips';
import type { ChosenLesson } from './RosterStep';

/** Selects the lesson to mark. */
export function SectionDateStep({ onContinue }: { onContinue: (lesson: ChosenLesson) => void }) {
  const assigned = useTeachersSections();
  const [sectionId, setSectionId] = useState<string>();
  const { today, date, setDate } = useSelectedDate();
  // Keyed by the date, because an entry belongs to one weekday: a lesson picked for a Sunday must
  // not be carried over to a Monday.
  const [lesson, setLesson] = useKeyedState<ClassScheduleEntry | undefined>(date, undefined);
  // Looked up on each render, so a section that is gone after a refresh counts as not chosen, even
  // though its id is still in the state.
  const section = assigned.sections.find(({ id }) => id === sectionId);

  const proceed = () => {
    // The button is disabled in the same cases; the check also narrows both types for the lines
    // below.
    if (!section || !lesson) return;
    const lessonLabel = `${lesson.subject.name} · ${dayName(lesson.dayOfWeek)} ${timesOf(lesson)}`;
    onContinue({ sectionName: section.name, date, classScheduleId: lesson.id, lessonLabel });
  };
  return (
    <Screen scroll edges={['bottom']} onRefresh={assigned.refetch}>
      <SectionCard style={{ gap: 16 }}>
        <RecordChips
          label="الشعبة"
          query={assigned}
          records={assigned.sections}
          value={sectionId}
          onChange={(id) => {
            setSectionId(id);
            // The key of the lesson's state is the date alone, so a change of section has to clear
            // it here. Otherwise a lesson of the previous section could be sent with the name of
            // the new one.
            setLesson(undefined);
          }}
          emptyText="لا توجد شعب مُسندة لك بعد — راجع الإدارة."
          testID="section"
        />
        <DateField label="التاريخ" value={date} maxYMD={today} onChange={setDate} testID="lesson-date" />
        <Text style={{ fontSize: 12.5, marginTop: -8, color: theme().ink2 }}>يمكن اختيار يوم سابق لتصحيح حضوره</Text>
        {section && <LessonChoice sectionId={section.id} date={date} value={lesson?.id} onChange={setLesson} />}
      </SectionCard>
      <Button label="متابعة إلى قائمة الطلاب" disabled={!section || !lesson} onPress={proceed} testID="to-roster" />
      <Text style={{ fontSize: 13, textAlign: 'center', color: theme().ink2 }}>
        الحضور يُقرأ من جهاز البصمة بزمن الحصة نفسها، ويبقى تعديله متاحاً لك.
      </Text>
    </Screen>
  );
}

const timesOf = ({ startTime, endTime }: ClassScheduleEntry) => formatTimeRange(startTime, endTime);

interface LessonChoiceProps {
  sectionId: string;
  date: YmdDate;
  value: string | undefined;
  /**
   * Receives undefined if the picked id is not among the lessons of that day.
   */
  onChange: (lesson: ClassScheduleEntry | undefined) => void;
}

/** The teacher's lessons in the section on that date's weekday. */
function LessonChoice({ sectionId, date, value, onChange }: LessonChoiceProps) {
  const { user } = useAuth();
  // The acting teacher goes before the signed-in user, so the lessons are those of the teacher
  // being acted for.
  const teacherId = useActingTeacherId() ?? user?.id;
  // Once there is data, a later failed fetch shows no error, and the lessons already loaded stay
  // on offer.
  const schedule = useClassSchedule({ sectionId });
  // `getDay` counts from 0 for Sunday to 6 for Saturday.
  const day = dateOf(date).getDay() as DayOfWeek;
  // Filtered by teacher before the day, because the empty text depends on it: no entries here
  // means an empty schedule in this section, while entries on other days only call for another
  // date.
  const own = (schedule.data ?? []).filter((entry) => entry.teacherId === teacherId);
  const lessons = entriesForDay(own, day);
  return (
    <SelectField
      label="الحصة"
      options={lessons.map((lesson) => ({ id: lesson.id, label: `${lesson.subject.name} · ${timesOf(lesson)}` }))}
      value={value}
      onChange={(id) => onChange(lessons.find((lesson) => lesson.id === id))}
      loading={schedule.isLoading}
      error={schedule.data ? undefined : schedule.error && getErrorMessage(schedule.error)}
      onRetry={() => void schedule.refetch()}
      emptyText={
        own.length === 0
          ? 'لا حصص مجدولة لك بهذه الشعبة — أنت مُسنَد إليها لكن جدولها فارغ. راجع الإدارة لإضافة حصص.'
          : `لا حصص لك بهذه الشعبة يوم ${dayName(day)} — اختر تاريخاً آخر.`
      }
    />
  );
}
