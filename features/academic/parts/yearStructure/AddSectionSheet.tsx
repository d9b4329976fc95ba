/*
 * Asks for a grade and one or more section names, then creates what is needed in the given year.
 * The grade comes from `fixedGrade`, a preset chip or a typed name, and all three end up in
 * `gradeName`, which is matched against the existing grades. Submitting creates the grade first if
 * there is no match, then the sections under its id, and closes the sheet. On failure the sheet
 * stays open with its input.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useOneAtATime } from '../../../../core/useOneAtATime';
import { showFailure } from '../../../../core/writes/news';
import { BottomSheet, Chip, DButton, ltr, SectionLabel, showAppAlert, Text, TextField, theme } from '../../../../ui';
import type { AcademicYear, Grade, Section } from '../../records';
import { useCreateMissingGrades, useCreateMissingSections } from '../../queries';
import { findGradeByName, findSectionByName, GRADE_PRESETS, parseSectionNames } from '../../rules';

/**
 * Marks the chip for a typed name. It shares a type with the presets, so it must differ from all
 * of them.
 */
const OTHER = 'other';
type GradeChoice = (typeof GRADE_PRESETS)[number] | typeof OTHER;

interface Props {
  visible: boolean;
  onClose: () => void;
  /** The year that the sections are added to. */
  year: AcademicYear;
  grades: Grade[];
  /** All of that year. */
  sections: Section[];
  /** Without it the sheet asks for the grade, which may be a new one. */
  fixedGrade?: Grade;
}

/** Adds one or more sections to a grade. Each opening needs a new `key`, which resets the state. */
export function AddSectionSheet({ visible, onClose, year, grades, sections, fixedGrade }: Props) {
  // Undefined until a chip is pressed. That leaves `gradeName` empty and the button disabled,
  // unless the grade is fixed.
  const [choice, setChoice] = useState<GradeChoice>();
  const [otherName, setOtherName] = useState('');
  // Filled in beforehand, so that choosing a grade is enough for a first section.
  // `selectTextOnFocus` lets typing replace it.
  const [sectionNames, setSectionNames] = useState('أ');
  const { mutateAsync: createGrades } = useCreateMissingGrades();
  const { mutateAsync: createSections } = useCreateMissingSections(year.id);
  // As they were at first: after a failure, some of the wanted ones may be there because of this sheet.
  const [taken] = useState(sections);

  // A fixed grade wins over any choice. Typed names are trimmed, so one of spaces only counts as
  // empty.
  const gradeName = fixedGrade?.name ?? (choice === OTHER ? otherName.trim() : (choice ?? ''));
  // Decides whether submitting adds to a grade or creates one, and which of the two notes is shown
  // under the chips.
  const existing = fixedGrade ?? findGradeByName(grades, gradeName);
  const names = parseSectionNames(sectionNames);
  const ready = !!gradeName && names.length > 0;

  const [submit, sending] = useOneAtATime(async () => {
    // The keyboard's done key also calls this and ignores the button's disabled state, so the
    // check is needed here as well.
    if (!ready) return;
    // Refuses only if every name was taken when the sheet opened. With "أ" taken and "ب" free it
    // goes on and sends both names. A grade that is yet to be created can't have sections, so the
    // check is skipped for it.
    if (existing && names.every((name) => findSectionByName(taken, { gradeId: existing.id, name })))
      return showAppAlert('تعذّرت إضافة الشعبة', 'توجد شعبة بهذا الاسم في الصف');
    try {
      // The sections need the grade's id, so this has to finish first. The `!` relies on the
      // result of `createGrades` containing the name that was just asked for.
      const { id: gradeId } = existing ?? findGradeByName(await createGrades([gradeName]), gradeName)!;
      await createSections({ sections: names.map((name) => ({ gradeId, name })) });
      // Reached only when both steps have succeeded.
      onClose();
    } catch (failure) {
      // What was typed is kept, so the user can press the button again. If the grade was created
      // before the failure and `grades` has since been updated, the next attempt finds it as
      // `existing`.
      showFailure('تعذّرت إضافة الشعبة', failure);
    }
  });

  const { ink2, ink3 } = theme();
  return (
    <BottomSheet
      visible={visible}
      onClose={onClose}
      testID="add-section-sheet"
      title={fixedGrade ? `شعبة جديدة في ${fixedGrade.name}` : 'شعبة جديدة'}
      footer={
        <DButton
          testID="add-section-submit"
          label={names.length > 1 ? `إضافة ${names.length} شعب` : 'إضافة الشعبة'}
          icon="plus"
          block
          disabled={!ready}
          loading={sending}
          onPress={submit}
        />
      }
    >
      <Text style={[styles.note, { color: ink3 }]}>{`في السنة ${ltr(year.name)}`}</Text>
      {!fixedGrade && (
        <>
          <SectionLabel>الصف</SectionLabel>
          <View style={styles.chips}>
            {GRADE_PRESETS.map((name) => (
              <Chip
                key={name}
                testID={`add-section-grade-${name}`}
                label={name}
                active={choice === name}
                onPress={() => setChoice(name)}
              />
            ))}
            <Chip
              testID="add-section-other"
              label="صف آخر"
              icon="plus"
              active={choice === OTHER}
              onPress={() => setChoice(OTHER)}
            />
          </View>
          {choice === OTHER && (
            <TextField
              autoFocus
              testID="add-section-other-name"
              placeholder="اسم الصف (مثلاً: الصف العاشر)"
              value={otherName}
              onChangeText={setOtherName}
            />
          )}
          {!!gradeName && (
            <Text style={[styles.note, { color: ink2 }]}>
              {existing ? `تُضاف إلى «${existing.name}» الموجود.` : `سيُنشأ الصف «${gradeName}» مع شعبته.`}
            </Text>
          )}
        </>
      )}
      <SectionLabel>الشعبة</SectionLabel>
      <TextField
        autoFocus={!!fixedGrade}
        selectTextOnFocus
        testID="add-section-names"
        placeholder="اسم الشعبة (أو أكثر: أ، ب)"
        value={sectionNames}
        onChangeText={setSectionNames}
        returnKeyType="done"
        onSubmitEditing={submit}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  note: { fontSize: 13 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
