/*
 * Asks for the details of a new assessment (subject, title, maximum and date), creates it and
 * hands the created record to `onCreated`. The subjects come from the teaching assignments of the
 * given teacher and section, and the kind decides whether a maximum is asked for. Values are
 * derived from the typed texts on each render, and `isReady` gates the button. The parent supplies
 * the kind and section and decides what follows.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { todayYMD } from '../../../core/dates';
import { useAttempt } from '../../../core/useAttempt';
import { useSuggested } from '../../../core/useSuggested';
import { Button, centeredColumn, FailureLine, font, KeyboardAwareScreen, SectionCard, Text, theme } from '../../../ui';
import { choicesOf, ReadChoices, SelectField, TextField } from '../../../ui/formkit';
import { DateField } from '../../../ui/pickers/DateRangeField';
import { subjectsOf } from '../../academic/assignments';
import { useTeachingAssignments } from '../../academic/queries';
import type { AssessmentKind } from '../kinds';
import { useCreateAssessment, useRatingScale } from '../queries';
import type { Assessment } from '../records';
import { RATING_MAX, readScore } from '../rules';
import { KindBadge } from './KindBadge';

/**
 * The kind and section are fixed for this step; nothing here changes them.
 */
interface Props {
  kind: AssessmentKind;
  sectionId: string;
  sectionName: string;
  /**
   * Narrows the assignments that are read for the subject list. It isn't sent with the new
   * assessment; `actingTeacherId` is.
   */
  teacherId: string | undefined;
  /** Set if a secretary creates the assessment for a teacher. */
  actingTeacherId: string | undefined;
  /**
   * Runs only after the creation has succeeded, with the record that it returned.
   */
  onCreated: (assessment: Assessment) => void;
}

export function NewAssessmentStep({ kind, sectionId, sectionName, teacherId, actingTeacherId, onCreated }: Props) {
  const scale = useRatingScale();
  const assignments = useTeachingAssignments({ teacherId, sectionId });
  // Separates the subjects to offer from the state of reading them. With no subjects, that state
  // goes to `ReadChoices`, which wraps the message that none is assigned.
  const { options, ...subjectsRead } = choicesOf(assignments, subjectsOf(assignments.data, sectionId));
  // Undefined until the user picks a subject, so that a single subject can be filled in below
  // without storing it.
  const [chosenId, setChosenId] = useState<string>();
  const [title, setTitle] = useState('');
  // The kind's maximum is only the starting text. It is read once, when the step mounts, so a
  // later change of the kind doesn't overwrite what was typed.
  const [maxText, setMaxText] = useState(String(kind.defaultMaxScore));
  const [date, setDate] = useSuggested(todayYMD);
  const { mutateAsync: create } = useCreateAssessment();

  // With exactly one subject it is taken without asking, and the selector isn't rendered. With two
  // or more this stays undefined, and the button disabled, until one is chosen.
  const subjectId = chosenId ?? (options.length === 1 ? options[0]?.id : undefined);
  // A rated kind has a fixed maximum and no field for it, so its `maxText` is ignored.
  const maxScore = kind.rating ? RATING_MAX : readScore(maxText);
  // A title of spaces alone doesn't count. The comparison with 0 is false for NaN as well, so a
  // maximum that isn't a number also keeps the button disabled.
  const isReady = !!subjectId && title.trim() !== '' && maxScore > 0;

  const [submit, isCreating, failure] = useAttempt(async () => {
    // The button is already disabled without a subject; this check also narrows the type to a
    // string for the request.
    if (!subjectId) return;
    // The title is sent trimmed, to match the check in `isReady`.
    const fields = { subjectId, sectionId, assessmentTypeId: kind.kind, title: title.trim(), date, maxScore };
    // The key is left out altogether when nobody is being acted for, rather than sent as
    // undefined.
    const teacher = actingTeacherId ? { teacherId: actingTeacherId } : {};
    // If `create` rejects, `onCreated` isn't reached: the user stays on this step, with the typed
    // values still in place.
    onCreated(await create({ ...teacher, ...fields }));
  });

  const { ink, ink2 } = theme();
  return (
    <KeyboardAwareScreen contentContainerStyle={styles.column}>
      <View style={[styles.banner, { backgroundColor: `${kind.color}1a` }]}>
        <KindBadge kind={kind} />
        <View style={styles.bannerText}>
          <Text style={[styles.heading, font(700), { color: ink }]}>{`${kind.name} جديد`}</Text>
          <Text style={{ color: ink2 }}>{sectionName}</Text>
        </View>
      </View>
      <SectionCard style={styles.card}>
        {options.length > 1 && (
          <SelectField label="المادة" options={options} value={subjectId} onChange={setChosenId} />
        )}
        <TextField label={kind.titleLabel} value={title} onChangeText={setTitle} testID="assessment-title" />
        {!kind.rating && (
          <TextField
            label="العلامة العظمى"
            value={maxText}
            onChangeText={setMaxText}
            keyboardType="numeric"
            hint="رقم موجب"
            testID="assessment-max"
          />
        )}
        <DateField label="التاريخ" value={date} onChange={setDate} testID="assessment-date" />
        {kind.rating && (
          <Text style={{ color: ink2 }}>{`التقديرات: ${scale.map(({ label }) => label).join(' · ')}`}</Text>
        )}
        {options.length === 0 && (
          <ReadChoices {...subjectsRead}>
            <FailureLine text="لا توجد مادة مُسندة لك بهذه الشعبة." />
          </ReadChoices>
        )}
        <FailureLine text={failure} />
        <Button
          label={isCreating ? '...جارٍ الإنشاء' : 'متابعة إلى الطلاب ←'}
          disabled={!isReady || isCreating}
          onPress={() => void submit()}
          testID="assessment-create"
        />
      </SectionCard>
    </KeyboardAwareScreen>
  );
}

const styles = StyleSheet.create({
  column: { ...centeredColumn, gap: 14, paddingHorizontal: 16, paddingBottom: 24 },
  banner: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, borderRadius: 16 },
  bannerText: { flex: 1, gap: 2 },
  heading: { fontSize: 17 },
  card: { gap: 14 },
});
