/*
 * Draws messages for the generation screen: an offer to pick the grades that are ready, and a list
 * of lessons that found no place. Both put their text into Note, which supplies the icon and the
 * layout. Neither filters its data or checks for an empty list, so the caller decides when they
 * appear.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button, colors, radius, Text, typography } from '../../../../ui';
import { Ionicon, type IoniconName } from '../../../../ui/icons';
import type { GradeReadiness, UnplacedLesson } from '../../records';

export function Note({ icon, color, children }: { icon: IoniconName; color: string; children: ReactNode }) {
  return (
    <View style={styles.note}>
      <Ionicon name={icon} size={20} color={color} />
      <View style={styles.body}>{children}</View>
    </View>
  );
}

/** Offers to generate only the grades without errors. */
export function ReadyGrades({ grades, onChoose }: { grades: GradeReadiness[]; onChoose: () => void }) {
  const names = grades.map(({ gradeName }) => gradeName).join('، ');
  // One grade needs the singular adjective and is named on the button. For several, the button has
  // a general label, as the joined names could be too long for it.
  const isOne = grades.length === 1;
  return (
    <View style={styles.box}>
      <Note icon="checkmark-circle" color={colors.success}>
        <Text style={styles.text}>
          {names} {isOne ? 'جاهز' : 'جاهزة'} للتوليد الآن — لا داعي لانتظار بقية الصفوف.
        </Text>
      </Note>
      <Button label={isOne ? `توليد ${names} فقط` : 'اختيار الصفوف الجاهزة'} variant="secondary" onPress={onChoose} />
    </View>
  );
}

/**
 * The label serves as the key, so it must be unique in the list. With an empty list the title and
 * the advice would still show.
 */
export function UnplacedLessons({ lessons }: { lessons: UnplacedLesson[] }) {
  return (
    <Note icon="alert-circle" color={colors.danger}>
      <Text style={styles.title}>نجح فحص الجدوى لكن تعذّر وضع هذه الحصص:</Text>
      {lessons.map(({ label, count }) => (
        <Text key={label} style={styles.text}>
          • {label} — {count} حصة
        </Text>
      ))}
      <Text style={styles.hint}>جرّب زمن تحسين أطول، أو وسّع توفّر أساتذة هذه المواد، أو ارفع حدّها اليومي.</Text>
    </Note>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', gap: 10 },
  body: { flex: 1, gap: 6 },
  box: {
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.successBorder,
    borderRadius: radius.md,
    backgroundColor: colors.successSoft,
  },
  title: { ...typography.subtitle, color: colors.text },
  text: { ...typography.body, color: colors.text },
  hint: { ...typography.caption, color: colors.textMuted },
});
