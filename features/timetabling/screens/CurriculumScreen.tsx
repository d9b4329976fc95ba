/*
 * Edits the weekly lessons of every grade in one form, although only one grade is shown at a time.
 * The query's data is the saved state, and `useFormCopy` holds the rows that people edit. Edits
 * and accepted suggestions both go through `change`, which writes to that copy alone. Only the
 * save button sends anything, and it covers the changes in all grades, not just the visible one.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAttempt } from '../../../core/useAttempt';
import { usePlace } from '../../../core/usePlace';
import {
  Button,
  centeredColumn,
  Chip,
  ChipScroller,
  colors,
  EmptyState,
  FailureLine,
  KeyboardAwareScreen,
  spacing,
  Text,
  TextLink,
  typography,
} from '../../../ui';
import { Loaded } from '../../../ui/lists';
import {
  balanceOf,
  changedLoads,
  curriculaToEdit,
  isSameSubject,
  suggestionFor,
  withLaterChanges,
} from '../curriculumForm';
import { BalanceBar } from '../parts/curriculum/BalanceBar';
import { CurriculumRow } from '../parts/curriculum/CurriculumRow';
import { SectionLinks } from '../parts/curriculum/SectionLinks';
import { SkeletonPage } from '../parts/Skeletons';
import { useFormCopy } from '../parts/useFormCopy';
import { useCanEditTimetable, useCurriculum, useUpdateCurriculum } from '../queries';
import type { GradeSubjectLoad } from '../records';
import type { TimetablingScreenProps } from '../routes';

/** The number of weekly lessons per subject for each grade. */
export function CurriculumScreen({ route }: TimetablingScreenProps<'Curriculum'>) {
  const canEdit = useCanEditTimetable();
  const form = useFormCopy(useCurriculum(), curriculaToEdit);
  const { mutateAsync: update, allInDoubt } = useUpdateCurriculum();
  const rememberPlace = usePlace();
  // The param only sets the first choice; after that, the chips decide.
  const [chosenId, setChosenId] = useState(route.params?.gradeId);

  // Both lists come in as arguments from the press, so the comparison and the later merge use the
  // rows as they were then, even if the form changes during the request.
  const [save, isSaving, error] = useAttempt(async (rows: GradeSubjectLoad[], saved: GradeSubjectLoad[]) => {
    const place = rememberPlace();
    await update(changedLoads(rows, saved, allInDoubt.flat()));
    // The rows stay editable while saving. The reset therefore gets the fresh data, the latest
    // form and the rows that were sent, which together show what was edited after the press.
    form.reset((fresh, latest) => withLaterChanges(fresh, latest, rows));
    place.tell('تم الحفظ', 'حُدّث المنهاج لكل الصفوف.');
  });

  // `record` is the data as loaded and `copy` the edited rows. The names, entries and suggestions
  // come from the first, the current numbers from the second.
  return (
    <Loaded query={form.reading} waiting={<SkeletonPage rows={8} height={72} />}>
      {({ record: grades, copy: rows }) => {
        // Falls back to the first grade if none was chosen or the chosen id isn't in the list.
        const grade = grades.find(({ gradeId }) => gradeId === chosenId) ?? grades[0];
        if (!grade) return <EmptyState title="لا توجد صفوف" description="أنشئ الصفوف أولاً من شاشة «الصفوف»." />;
        if (grade.entries.length === 0) {
          return <EmptyState title="لا توجد مواد" description="أنشئ المواد أولاً من شاشة «المواد الدراسية»." />;
        }
        // Replaces the rows of the same grade and subject and keeps the others, including those of
        // other grades. A changed row without a counterpart in the form is dropped, not added.
        const change = (changed: GradeSubjectLoad[]) =>
          form.change(rows.map((row) => changed.find((other) => isSameSubject(row, other)) ?? row));

        // Pairs each entry with its row in the form and leaves out an entry that has none, so the
        // list below needs no check for a missing load.
        const shown = grade.entries.flatMap((entry) => {
          const load = rows.find((row) => isSameSubject(row, entry));
          return load ? [{ entry, load, suggestion: suggestionFor(entry, load) }] : [];
        });
        // The loose comparison skips both null and undefined but keeps 0. Suggestions of 4, null
        // and 0 give two rows, and the button shows 2.
        const suggested = shown.flatMap(({ load, suggestion }) =>
          suggestion == null ? [] : [{ ...load, weeklyPeriods: suggestion }],
        );
        // The order of the children matters: the chips have index 0 and the balance bar index 1,
        // which is the one that sticks. A child added before the bar would stick in its place.
        return (
          <KeyboardAwareScreen
            contentContainerStyle={styles.page}
            // The balance bar is sticky, so that it stays visible while people edit rows further down.
            stickyHeaderIndices={[1]}
            footer={
              canEdit && (
                <View style={styles.footer}>
                  <Button
                    label={isSaving ? 'جارٍ الحفظ…' : 'حفظ المنهاج (كل الصفوف)'}
                    disabled={isSaving}
                    onPress={() => void save(rows, curriculaToEdit(grades))}
                  />
                </View>
              )
            }
          >
            <ChipScroller>
              {grades.map(({ gradeId, gradeName }) => (
                <Chip
                  key={gradeId}
                  label={gradeName}
                  active={gradeId === grade.gradeId}
                  onPress={() => setChosenId(gradeId)}
                />
              ))}
            </ChipScroller>
            <BalanceBar {...balanceOf(rows, grade)} />
            <SectionLinks gradeId={grade.gradeId} />
            {canEdit && suggested.length > 0 && (
              <Button
                label={`قبول كل الاقتراحات (${suggested.length})`}
                variant="secondary"
                onPress={() => change(suggested)}
              />
            )}
            {shown.map(({ entry, load, suggestion }) => (
              <CurriculumRow
                key={`${entry.gradeId}|${entry.subjectId}`}
                subject={entry}
                load={load}
                editable={canEdit}
                doublesLabel="يُسمح بحصتين متتاليتين"
                onChange={(changed) => change([changed])}
              >
                {suggestion != null && (
                  <View style={styles.suggestion}>
                    <Text style={styles.suggested}>💡 اقتراح من الجدول الحالي: {suggestion}</Text>
                    {canEdit && (
                      <TextLink label="قبول" onPress={() => change([{ ...load, weeklyPeriods: suggestion }])} />
                    )}
                  </View>
                )}
              </CurriculumRow>
            ))}
            <FailureLine text={error} />
          </KeyboardAwareScreen>
        );
      }}
    </Loaded>
  );
}

/**
 * `flexShrink` lets a long suggestion wrap, so that the link beside it keeps its room.
 */
const styles = StyleSheet.create({
  page: { ...centeredColumn, gap: spacing.md, padding: spacing.md },
  footer: { paddingHorizontal: spacing.md, paddingVertical: 12 },
  suggestion: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  suggested: { ...typography.caption, flexShrink: 1, color: colors.warning },
});
