/*
 * Shows a section's grade and capacity above the edit and delete buttons, with a hint about
 * deletion at the bottom. It keeps no state; the caller does the work and reports a running
 * deletion back through the props.
 */
import { StyleSheet, View } from 'react-native';

import { DButton, Text, theme } from '../../../../ui';
import { ButtonRow } from '../../../../ui/board';
import type { Section } from '../../records';

interface Props {
  /**
   * A null capacity is shown as unspecified, whereas 0 would be shown as a number.
   */
  section: Section;
  gradeName: string;
  /**
   * Only selects the hint. The delete button stays enabled either way.
   */
  hasStudents: boolean;
  /**
   * Disables the delete button and replaces its label, so that a second press can't start another
   * deletion.
   */
  deleting: boolean;
  onEdit: () => void;
  onDelete: () => void;
}

/** A section's grade and capacity, with the buttons that edit and delete it. */
export function SectionSummary({ section, gradeName, hasStudents, deleting, onEdit, onDelete }: Props) {
  const { ink, ink3, danger } = theme();
  return (
    <View style={styles.column}>
      <View>
        <Text style={[styles.line, { color: ink }]}>{`الصف: ${gradeName}`}</Text>
        <Text style={[styles.line, { color: ink }]}>{`السعة: ${section.capacity ?? 'غير محدّدة'}`}</Text>
      </View>
      <ButtonRow>
        <DButton label="تعديل الشعبة" variant="ghost" dashed onPress={onEdit} />
        <DButton
          label={deleting ? '...' : 'حذف الشعبة'}
          variant="ghost"
          textColor={danger}
          disabled={deleting}
          onPress={onDelete}
          style={{ borderColor: danger }}
        />
      </ButtonRow>
      <Text style={[styles.note, { color: ink3 }]}>
        {hasStudents ? 'انقل الطلاب أولاً.' : 'يُرفض الحذف إن كان فيها حضور أو علامات.'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  line: { fontSize: 15 },
  note: { fontSize: 12.5 },
});
