/*
 * Asks for the notes of one child and lists them as short rows in a titled card. There is no view
 * for loading or failure: the card takes up no space until it has notes, so the screen around it
 * needs no condition of its own.
 */
import { StyleSheet, View } from 'react-native';

import { colors, font, GroupCard, SectionCard, Text, theme } from '../../ui';
import { Ionicon } from '../../ui/icons';
import { ShortNote } from './parts/ShortNote';
import { useStudentBehavioralNotes } from './queries';

/** A child's latest notes, for the guardian. Renders nothing if there are none or if they couldn't be loaded. */
export function BehavioralNotesCard({ studentId }: { studentId: string | undefined }) {
  const query = useStudentBehavioralNotes(studentId, 5);
  // The error is checked as well as the data, so notes that are present alongside a failure aren't
  // shown.
  if (!query.data?.length || query.error) return null;
  return (
    <SectionCard style={styles.card} testID="behavioral-notes-card">
      <View style={styles.head}>
        <Ionicon name="alert-circle-outline" size={20} color={colors.brandNavy} />
        <Text role="heading" style={[styles.title, font(700), { color: theme().ink }]}>
          الملاحظات السلوكية
        </Text>
      </View>
      <GroupCard bare>
        {query.data.map((note) => (
          <ShortNote key={note.id} note={note} withIcon />
        ))}
      </GroupCard>
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { fontSize: 16 },
});
