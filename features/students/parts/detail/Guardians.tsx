/*
 * Lists the guardians linked to a student, and opens the screen of a guardian when his row is
 * pressed. Without any guardian a single line says so. The entries are links: each has an ID and a
 * primary mark of its own, and holds the guardian inside.
 */
import { StyleSheet, View } from 'react-native';

import { useAppNavigation } from '../../../../core/navigation';
import { alignEnd } from '../../../../core/platform/direction';
import { ltr } from '../../../../core/text/arabic';
import { Tag, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { InfoRow } from '../../../../ui/student';
import type { Student } from '../../records';
import { Section } from './Section';

export function Guardians({ student: { guardians } }: { student: Student }) {
  const navigation = useAppNavigation();
  const { ink, ink2 } = theme();
  const note = { color: ink2 };
  // The hooks stand above this early return, so that they run in the same order when the first
  // guardian is added.
  if (guardians.length === 0) {
    return (
      <Section title="أولياء الأمر">
        <Text style={note}>لا أولياء أمر مرتبطين بهذا الطالب بعد.</Text>
      </Section>
    );
  }
  // The ID of the link serves as the key of the row, while navigation and the test ID use the ID
  // of the guardian. An empty relation falls back to the general word as well, because the ||
  // operator also replaces an empty string.
  return (
    <Section title="أولياء الأمر">
      {guardians.map(({ id, isPrimary, guardian }) => (
        <Press
          key={id}
          pressedStyle={styles.pressed}
          onPress={() =>
            navigation.navigate('GuardianDetail', { guardianId: guardian.id, fullName: guardian.fullName })
          }
          testID={`student-guardian-${guardian.id}`}
        >
          <InfoRow
            label={guardian.relation || 'ولي أمر'}
            valueNode={
              <View style={styles.guardian}>
                <Text style={[styles.name, { color: ink }]}>{guardian.fullName}</Text>
                <Text style={note}>{ltr(guardian.phone)}</Text>
                {isPrimary && <Tag label="أساسي" tone="pri" style={styles.atEnd} />}
              </View>
            }
          />
        </Press>
      ))}
      <Text style={[styles.hint, note]}>اضغط على ولي الأمر لإضافة ابن آخر له أو إزالة ابن منه.</Text>
    </Section>
  );
}

/**
 * The flexShrink of the guardian column lets a long name wrap instead of pushing against the label
 * of the row.
 */
const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  guardian: { flexShrink: 1, alignItems: 'flex-end', gap: 4 },
  name: { fontWeight: '600', textAlign: alignEnd },
  atEnd: { alignSelf: 'flex-end' },
  hint: { fontSize: 12.5, paddingTop: 10 },
});
