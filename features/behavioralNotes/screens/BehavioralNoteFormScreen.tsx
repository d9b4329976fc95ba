/*
 * Runs the form for a note in three situations: editing a note from the route, writing about a
 * student who is given, and choosing section and student first. The first two show the student in
 * fixed rows; the third fills `chosen` through two fields, where the students depend on the
 * section. Both paths end in one `studentId` and `sectionId`, which decide the choices on offer
 * and whether the form can be sent. `submit` assembles the note, and `save` turns it into an
 * update or a creation.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { getErrorMessage } from '../../../core/http/errors';
import { readableOn } from '../../../core/theme/engine';
import { FailureLine, font, InfoRow, LoadingLine, readable, SectionCard, Text, TextInput, theme } from '../../../ui';
import { ChoiceGroup, Press } from '../../../ui/board';
import { FormScreen, ReadChoices, SelectField, SwitchField, useSaveAndLeave, useStored } from '../../../ui/formkit';
import { FieldFrame } from '../../../ui/inputs';
import { YearScopeBar } from '../../academic/YearScopeBar';
import { useStudentProfile } from '../../students/queries';
import { CATEGORY_META, CATEGORY_OPTIONS } from '../categories';
import { useCreateBehavioralNote, useCurrentBehavioralNote, useUpdateBehavioralNote } from '../queries';
import type { NewNote, NoteCategory } from '../records';
import type { NoteRoutes } from '../routes';
import { useNoteChoices } from '../useNoteChoices';

type Context = { studentId?: string; sectionId?: string; studentName?: string; sectionName?: string };

/** Creates or edits a note about a student. */
export function BehavioralNoteFormScreen() {
  const { note: listed, ...opened } = useRoute<RouteProp<NoteRoutes, 'BehavioralNoteForm'>>().params ?? {};
  const note = useCurrentBehavioralNote(listed);
  const given = note
    ? {
        studentId: note.studentId,
        sectionId: note.sectionId,
        studentName: note.student.fullName,
        sectionName: note.section.name,
      }
    : opened;
  // When the form is opened from the notes of one student, the route doesn't include the section.
  const profile = useStudentProfile(given.studentId && !given.sectionId ? given.studentId : undefined);
  // Taken from the route or the note and not from the profile, so the layout doesn't switch when
  // the profile arrives.
  const isFixed = !!given.studentId;
  const context: Context = { ...given };
  // The profile wins over the route, also with an undefined section: for a student without one,
  // the form stays incomplete and a line says why.
  if (profile.data) {
    context.studentName = profile.data.fullName;
    context.sectionId = profile.data.section?.id;
    context.sectionName = profile.data.section?.name;
  }

  // Used when no student is given. It is replaced as a whole, so a new year empties both fields
  // and a new section drops the student.
  const [chosen, setChosen] = useState<Context>({});
  const [subjectId, setSubjectId] = useStored(note?.subjectId ?? undefined);
  const [category, setCategory] = useStored(note?.category);
  const [text, setText] = useStored(note?.note ?? '');
  // A missing flag counts as visible, and a new note starts out visible too.
  const [visibleToGuardian, setVisible] = useStored(note?.visibleToGuardian ?? true);
  const { studentId, sectionId } = isFixed ? context : chosen;
  const choices = useNoteChoices(sectionId, { isFixed });

  // An edit passes no student, which spares it the prefetch of the list that a creation needs.
  const create = useCreateBehavioralNote(note ? undefined : given.studentId, context.studentName);
  const update = useUpdateBehavioralNote();
  // The student and section are split off because an update doesn't take them; a creation gets
  // them back.
  const { save, isSubmitting, error } = useSaveAndLeave(({ studentId, sectionId, ...body }: NewNote) =>
    note ? update.mutateAsync({ id: note.id, body }) : create.mutateAsync({ studentId, sectionId, ...body }),
  );
  const isComplete = !!category && text.trim() !== '' && !!sectionId && !!studentId;
  const submit = () => {
    // Also narrows the optional values to strings for `save`.
    if (!isComplete) return;
    // Without a subject the property is absent, not undefined, so the body of an update says
    // nothing about it.
    const subject = subjectId ? { subjectId } : {};
    void save({ studentId, sectionId, ...subject, category, note: text.trim(), visibleToGuardian });
  };
  // Choosing a section clears the student, who belongs to the former one, and keeps the subject if
  // it is taught there too. For a teacher with maths in sections A and B and physics in A, going
  // from A to B keeps maths and clears physics; for the office, no subject is cleared.
  const chooseSection = (id: string) => {
    setChosen({ sectionId: id });
    if (subjectId && !choices.isTaughtIn(subjectId, id)) setSubjectId(undefined);
  };

  return (
    <FormScreen
      onSubmit={submit}
      submitLabel={note ? 'حفظ التعديلات' : 'حفظ الملاحظة'}
      isSubmitting={isSubmitting}
      error={error}
      disabled={!isComplete}
    >
      {isFixed ? (
        <SectionCard>
          <InfoRow label="الطالب" value={context.studentName ?? '—'} />
          <InfoRow label="الشعبة" value={context.sectionName ?? '—'} last />
          {profile.isLoading && <LoadingLine />}
          {profile.data && !sectionId && <FailureLine text="يجب إسناد الطالب لشعبة أولاً لإضافة ملاحظة." />}
          {profile.error && !profile.data && (
            <ReadChoices error={getErrorMessage(profile.error)} onRetry={() => void profile.refetch()}>
              {null}
            </ReadChoices>
          )}
        </SectionCard>
      ) : (
        <>
          {choices.isOfViewedYear && <YearScopeBar forEditing onChange={() => setChosen({})} />}
          <SelectField label="الشعبة" searchable {...choices.sections} value={sectionId} onChange={chooseSection} />
          <SelectField
            label="الطالب"
            searchable
            {...choices.students}
            value={studentId}
            onChange={(id) => setChosen({ sectionId, studentId: id })}
          />
        </>
      )}
      <SelectField
        label="المادة (اختياري)"
        searchable
        {...choices.subjects}
        value={subjectId}
        onChange={setSubjectId}
      />
      <FieldFrame kind="form" label="الفئة">
        <CategoryChoice value={category} onChange={setCategory} />
      </FieldFrame>
      <FieldFrame kind="form" label="الملاحظة">
        <TextInput
          multiline
          value={text}
          onChangeText={setText}
          placeholder="اكتب تفاصيل الملاحظة…"
          accessibilityLabel="الملاحظة"
          testID="note-text"
          style={[styles.text, { borderColor: theme().glassLine }]}
        />
      </FieldFrame>
      <SwitchField
        label="تظهر لوليّ الأمر"
        hint="عند التفعيل يصل إشعار فوري لوليّ أمر الطالب بمضمون الملاحظة."
        value={visibleToGuardian}
        onValueChange={setVisible}
        testID="note-visible"
      />
    </FormScreen>
  );
}

/**
 * Radio buttons in the categories' colours. The chosen one is filled, so its text takes a colour
 * worked out for that fill instead of the usual ink. A `value` outside the options checks none of
 * them.
 */
function CategoryChoice({ value, onChange }: { value: string | undefined; onChange: (category: string) => void }) {
  const { ink, onStatus } = theme();
  return (
    <ChoiceGroup label="الفئة" style={styles.categories}>
      {CATEGORY_OPTIONS.map(({ id, label }) => {
        // The cast holds because the ids come from the same list as the keys of `CATEGORY_META`.
        const { color } = CATEGORY_META[id as NoteCategory];
        const isChosen = id === value;
        return (
          <Press
            key={id}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChange(id)}
            testID={`note-category-${id}`}
            style={[styles.category, { borderColor: readable(color), backgroundColor: isChosen ? color : undefined }]}
          >
            <Text style={[font(600), { color: isChosen ? readableOn(color, onStatus) : ink }]}>{label}</Text>
          </Press>
        );
      })}
    </ChoiceGroup>
  );
}

const styles = StyleSheet.create({
  text: { minHeight: 130, padding: 12, borderWidth: 1, borderRadius: 8, fontSize: 16, textAlignVertical: 'top' },
  categories: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  category: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 14, borderWidth: 1.5, borderRadius: 99 },
});
