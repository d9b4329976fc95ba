import { StyleSheet, View } from 'react-native';

import { centeredColumn, DButton, spacing, Text, theme } from '../../../../ui';

interface Props {
  sectionName: string;
  /** Why the section takes no more students. */
  fullNote: string | undefined;
  /** The number of free places, or null for a section without a limit. */
  free: number | null;
  picked: number;
  /** How many of the listed students fit into the section. */
  selectable: number;
  sending: boolean;
  onSubmit: () => void;
  onSelect: () => void;
  onClear: () => void;
  onEditCapacity: () => void;
}

/** The bar under the list. It assigns the picked students to the section, or says that the section is full. */
export function AssignBar(props: Props) {
  const { sectionName, fullNote, free, picked, selectable, sending } = props;
  const { surface, line, ink3, danger } = theme();
  const allPicked = selectable > 0 && picked >= selectable;
  return (
    <View style={[styles.bar, { backgroundColor: surface, borderTopColor: line }]}>
      <View style={styles.column}>
        {fullNote ? (
          <>
            <Text style={[styles.note, { color: danger }]}>{fullNote}</Text>
            <DButton label="تعديل سعة الشعبة" block onPress={props.onEditCapacity} />
          </>
        ) : (
          <>
            {free !== null && (
              <Text style={[styles.note, { color: ink3 }]}>{`المتاح ${free}. للمزيد، عدّل سعة الشعبة.`}</Text>
            )}
            <View style={styles.buttons}>
              <DButton
                testID="assign-submit"
                label={`إضافة ${picked} إلى «${sectionName}»`}
                icon="userPlus"
                disabled={picked === 0}
                loading={sending}
                onPress={props.onSubmit}
                style={styles.submit}
              />
              <DButton
                label={allPicked ? 'إلغاء التحديد' : `تحديد ${selectable}`}
                variant="ghost"
                onPress={allPicked ? props.onClear : props.onSelect}
              />
            </View>
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: 1 },
  column: { ...centeredColumn, gap: 8, paddingHorizontal: spacing.md, paddingVertical: 10 },
  note: { fontSize: 12.5 },
  buttons: { flexDirection: 'row', gap: 10 },
  submit: { flex: 1 },
});
