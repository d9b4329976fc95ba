/*
 * Shows a search box, the students found, and the selected ones as tags that can be removed. The
 * search text, the results and the selection belong to the parent; typing and pressing only call
 * back. Pressing a found row and removing a tag both go through onToggle, so the parent decides by
 * the ID whether to add or remove. The tags are drawn from the selection and not from the results,
 * so they stay when the search changes.
 */
import { StyleSheet, View } from 'react-native';

import { ltr } from '../../../core/text/arabic';
import { useAnnouncement } from '../../../core/useAnnouncement';
import { FilterTray, GroupCard, Row, SelectionCheckbox, Text, theme } from '../../../ui';
import { ReadChoices } from '../../../ui/formkit';
import { ChoiceTag } from '../../../ui/pickers';
import type { AdminStudentRow } from '../records';

/** A selected student. The label is stored, because the results of a later search may not include the student. */
export type PickedStudent = { id: string; label: string };

/**
 * Joins the name with the academic number, which tells students of the same name apart once only
 * the tag is left to read.
 */
export const studentPickerLabel = ({ fullName, academicNumber }: AdminStudentRow) =>
  `${fullName} · ${ltr(academicNumber)}`;

interface Props {
  hint?: string;
  searchValue: string;
  onSearchChange: (text: string) => void;
  /**
   * May be longer than what is shown: the rows stop at MAX_ROWS, and a note gives the full length.
   */
  results: AdminStudentRow[];
  loading: boolean;
  isError: boolean;
  onRetry: () => void;
  emptyText?: string;
  /** In the order of selection. */
  selected: PickedStudent[];
  /** Selects a student, or deselects one. */
  onToggle: (id: string, label: string) => void;
  /** Labels the first selected student as the primary one. */
  markFirstPrimary?: boolean;
}

/**
 * With 9 results the first 6 are listed and the note says 6 of 9. With exactly 6 there is no note.
 */
const MAX_ROWS = 6;

/** Searches for students and selects them. The selection is kept across searches. */
export function StudentPicker(props: Props) {
  const { hint, searchValue, onSearchChange, results, selected, onToggle, markFirstPrimary } = props;
  const { emptyText = 'لا يوجد طلاب مطابقون.' } = props;
  const note = [styles.note, { color: theme().ink2 }];
  const shown = results.slice(0, MAX_ROWS);
  // An empty list means "no match" only after loading has ended without an error. In the other
  // cases false is passed instead of the text, so nothing misleading is announced.
  useAnnouncement(!props.loading && !props.isError && shown.length === 0 && emptyText);

  // Gives the rows, or a single line in their place. Loading is tested before emptiness, because
  // an empty list during a search doesn't mean yet that nobody matches.
  const found = () => {
    if (props.loading) return <Text style={note}>…جارٍ التحميل</Text>;
    if (shown.length === 0) return <Text style={note}>{emptyText}</Text>;
    return (
      <GroupCard>
        {shown.map((student) => {
          // Compared by ID, so a student who was selected in an earlier search is checked again
          // when found, and a press then deselects him.
          const isPicked = selected.some(({ id }) => id === student.id);
          return (
            <Row
              key={student.id}
              title={student.fullName}
              subtitle={placeOf(student)}
              trailing={<SelectionCheckbox checked={isPicked} />}
              checked={isPicked}
              onPress={() => onToggle(student.id, studentPickerLabel(student))}
              testID={`pick-${student.id}`}
            />
          );
        })}
      </GroupCard>
    );
  };

  // The first tag is the primary one by its position alone: with A, B and C selected, removing A
  // makes B the primary student. The parent must therefore keep the order of selection.
  return (
    <View style={styles.column}>
      {!!hint && <Text style={note}>{hint}</Text>}
      {selected.length > 0 && (
        <View style={styles.picked}>
          {selected.map(({ id, label }, index) => (
            <ChoiceTag key={id} aria-label={`إزالة ${label}`} onRemove={() => onToggle(id, label)}>
              {markFirstPrimary && index === 0 && <Text style={styles.primary}>أساسي: </Text>}
              {label}
            </ChoiceTag>
          ))}
        </View>
      )}
      <FilterTray
        search={{
          value: searchValue,
          onChange: onSearchChange,
          placeholder: 'ابحث عن طالب بالاسم أو الرقم',
          testID: 'pick-search',
        }}
      />
      <ReadChoices error={props.isError ? 'تعذّر تحميل الطلاب. تحقّق من اتصال الخادم.' : null} onRetry={props.onRetry}>
        {found()}
        {results.length > MAX_ROWS && (
          <Text style={note}>{`عرض ${MAX_ROWS} من ${results.length} — تابع الكتابة لتضييق النتائج.`}</Text>
        )}
      </ReadChoices>
    </View>
  );
}

/**
 * The second line of a row. A student may have no section, and a section no grade, so missing
 * parts are dropped before joining and leave no stray separators: number 1024 without a section
 * gives just 1024.
 */
const placeOf = ({ academicNumber, section }: AdminStudentRow) =>
  [ltr(academicNumber), section?.grade?.name, section?.name].filter(Boolean).join(' · ');

const styles = StyleSheet.create({
  column: { gap: 10 },
  note: { fontSize: 13 },
  picked: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  primary: { fontWeight: '700' },
});
