/*
 * Edits a weekly lesson or creates one, and builds a request body only when the fields fit
 * together. The section decides which teaching assignments are loaded, the subject narrows them to
 * candidates, and the teacher follows from these and the user's choice. The body, or undefined,
 * then governs both the save button and the submit.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { StyleSheet } from 'react-native';

import { DAY_NAMES_AR, dayName, type DayOfWeek } from '../../../core/weekdays';
import { font, Text, theme } from '../../../ui';
import { choicesOf, FormScreen, SelectField, TimeField, useSaveRecord, useStored } from '../../../ui/formkit';
import { lessonTeacherId } from '../assignments';
import { LessonTeacher } from '../parts/LessonTeacher';
import { SectionFields } from '../SectionFields';
import {
  useCreateClassSchedule,
  useCurrentClassSchedule,
  useSubjects,
  useTeachingAssignments,
  useUpdateClassSchedule,
} from '../queries';
import type { ClassScheduleEntry } from '../records';
import type { AcademicAdminRoutes, LessonPreset } from '../routes';

type Props = NativeStackScreenProps<AcademicAdminRoutes, 'CreateClassSchedule' | 'EditClassSchedule'>;
/**
 * One component serves both routes, so the params are read as a mix in which the item and each
 * preset may be missing.
 */
type Params = { item?: ClassScheduleEntry } & Partial<LessonPreset>;

/**
 * The select field works with string ids, so the index 1 becomes "1" here and a number again on
 * change. The index is also the `dayOfWeek` that gets saved, so the order of the names matters.
 */
const DAYS = DAY_NAMES_AR.map((label, day) => ({ id: String(day), label }));

/** A new weekly lesson, or a change of one. */
export function CreateClassScheduleScreen({ route }: Props) {
  const { item: opened, presetSectionId, presetSectionLabel, presetDayOfWeek }: Params = route.params ?? {};
  const item = useCurrentClassSchedule(opened);
  const [sectionId, setSectionId] = useStored(item?.sectionId ?? presetSectionId);
  const [subjectId, setSubjectId] = useStored(item?.subjectId);
  // Not reset when the section or the subject changes. It is weighed against the current
  // candidates each time instead.
  const [chosenTeacherId, setChosenTeacherId] = useStored(item?.teacherId);
  const [day, setDay] = useStored(item?.dayOfWeek ?? presetDayOfWeek);
  const [times, setTimes] = useStored({ startTime: item?.startTime ?? '', endTime: item?.endTime ?? '' });
  const { startTime, endTime } = times;

  const subjects = useSubjects();
  const assignments = useTeachingAssignments(sectionId ? { sectionId } : undefined);
  const candidates = assignments.data?.filter((assignment) => assignment.subjectId === subjectId) ?? [];
  const subject = subjects.data?.find(({ id }) => id === subjectId);
  // Only an explicit false frees a subject from needing a teacher. One that hasn't loaded yet
  // counts as needing one.
  const needsTeacher = subject?.requiresTeacher !== false;
  // Null is a valid result, for a subject without a teacher. Undefined means that the teacher is
  // still open, and it keeps the lesson from being saved.
  const teacherId = needsTeacher ? lessonTeacherId(candidates, chosenTeacherId) : null;

  const { save, ...saving } = useSaveRecord(useCreateClassSchedule(subject?.name), useUpdateClassSchedule(), item?.id);
  // Times are compared as text, which works because hours have two digits: "10:40" < "11:25"
  // holds, but "9:50" < "10:40" would not. An empty end time fails too, since no text sorts before
  // an empty one. The day is checked against undefined because 0 is a valid day.
  const lesson =
    sectionId && subjectId && teacherId !== undefined && day !== undefined && startTime && startTime < endTime
      ? { sectionId, subjectId, teacherId, dayOfWeek: day, ...times }
      : undefined;

  // For a preset section, the section and the day are shown as text and have no fields. A caller
  // that presets the section must therefore give the day too, or the form can't be completed.
  const isPreset = !item && presetSectionId !== undefined;
  return (
    <FormScreen {...saving} disabled={!lesson} onSubmit={() => lesson && void save(lesson)}>
      {isPreset ? (
        <Text style={[styles.context, font(700), { color: theme().ink }]}>
          {presetSectionLabel} · {day !== undefined && dayName(day)}
        </Text>
      ) : (
        <SectionFields sectionId={sectionId} onChange={setSectionId} />
      )}
      <SelectField
        label="المادة"
        searchable
        {...choicesOf(subjects, subjects.data)}
        value={subjectId}
        onChange={setSubjectId}
        emptyText="لا توجد مواد — أنشئ مادة أولاً من شاشة «المواد الدراسية»."
      />
      {subjectId && (
        <LessonTeacher
          needsTeacher={needsTeacher}
          assignments={assignments}
          candidates={candidates}
          teacherId={teacherId}
          onChange={setChosenTeacherId}
        />
      )}
      {!isPreset && (
        <SelectField
          label="اليوم"
          searchable
          options={DAYS}
          value={day === undefined ? undefined : String(day)}
          onChange={(id) => setDay(Number(id) as DayOfWeek)}
        />
      )}
      <TimeField label="وقت البداية" value={startTime} onChange={(time) => setTimes({ ...times, startTime: time })} />
      <TimeField
        label="وقت النهاية"
        value={endTime}
        onChange={(time) => setTimes({ ...times, endTime: time })}
        hint="يجب أن يكون بعد وقت البداية"
      />
    </FormScreen>
  );
}

const styles = StyleSheet.create({
  context: { fontSize: 15 },
});
