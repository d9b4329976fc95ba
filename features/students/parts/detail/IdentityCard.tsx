/*
 * Draws the card that identifies a student: avatar, name, academic number, and tags for the grade,
 * the section and the guardians. The tags stay when a value is missing and then say so, while the
 * status badge appears only for a status other than ACTIVE.
 */
import { StyleSheet, View } from 'react-native';

import { ltr } from '../../../../core/text/arabic';
import { Avatar, Tag, Text, theme } from '../../../../ui';
import { Badge, Surface } from '../../../../ui/student';
import type { Student } from '../../records';
import { MISSING, STATUS_META } from '../../labels';

export function IdentityCard({ student }: { student: Student }) {
  const { fullName, academicNumber, status, grade, section, guardians } = student;
  const { ink, ink2 } = theme();
  // The guardians must be an array, even if an empty one: 2 entries give a tag with the number 2,
  // and none gives the text for no guardian.
  return (
    <Surface style={styles.card}>
      <View style={styles.person}>
        <Avatar name={fullName} size={56} />
        <View style={styles.texts}>
          <Text role="heading" numberOfLines={2} style={[styles.name, { color: ink }]}>
            {fullName}
          </Text>
          <Text style={[styles.number, { color: ink2 }]}>{ltr(academicNumber)}</Text>
        </View>
        {status !== 'ACTIVE' && <Badge {...STATUS_META[status]} />}
      </View>
      <View style={styles.tags}>
        <Tag icon="cap" label={grade?.name ?? MISSING} />
        <Tag icon="layers" label={section?.name ?? 'بلا شعبة'} />
        <Tag icon="users" label={guardians.length > 0 ? `${guardians.length} وليّ أمر` : 'بلا وليّ أمر'} />
      </View>
    </Surface>
  );
}

/**
 * With minWidth 0 the column of texts may become narrower than its content, so a long name is cut
 * after two lines and doesn't push the badge out.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 18, fontWeight: '700' },
  number: { fontSize: 13 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
