/*
 * Shows one child in the guardian's list as a pressable card with name, class and main figures.
 * The figures are read once here and used twice, for the visible row and for the spoken hint.
 */
import { StyleSheet, View } from 'react-native';

import type { GuardianChild } from '../../features/students/records';
import { Glass, InitialsAvatar, type KitTone } from '../../ui';
import { RowContent } from '../../ui/board';
import { ChildFigures, useChildFigures } from './ChildFigures';

interface Props {
  student: GuardianChild;
  tone: KitTone;
  onPress: () => void;
}

export function ChildCard({ student, tone, onPress }: Props) {
  const { fullName, academicNumber, grade, section } = student;
  // A child without a grade or section simply gets a shorter line; the academic number is always
  // there. Non-breaking spaces keep that number on the same line as its caption.
  const scope = [grade?.name, section && `شعبة ${section.name}`, `الرقم\u00a0الأكاديمي:\u00a0${academicNumber}`].filter(
    Boolean,
  );
  const figures = useChildFigures(student.id);
  return (
    <Glass
      style={styles.card}
      accessibilityLabel={fullName}
      accessibilityHint={[...scope, ...figures.map(({ label, value }) => `${label} ${value}`)].join('، ')}
      onPress={onPress}
    >
      <View style={styles.head}>
        <RowContent
          leading={<InitialsAvatar name={fullName} tone={tone} />}
          title={fullName}
          subtitle={scope.join(' · ')}
          chevron
        />
      </View>
      <ChildFigures figures={figures} />
    </Glass>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 14 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
