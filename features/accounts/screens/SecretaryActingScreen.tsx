/*
 * Offers a secretary the choice of acting for a teacher or for the administration, between an
 * introduction and a closing note. Each choice checks for itself whether its route can be opened,
 * so one can be missing while the other is shown. Nothing is switched on this screen: a press only
 * opens the next one, where the choice goes on.
 */
import { StyleSheet, View } from 'react-native';

import { canOpen, openRoute, type PlainRoute, useAppNavigation } from '../../../core/navigation';
import { strings } from '../../../core/text/strings';
import { Glass, Screen, ScreenHero, Well, type IconName } from '../../../ui';
import { RowContent } from '../../../ui/board';

const { secretaryActing } = strings;

/**
 * The body quotes the names of both options. They are written out here, while the titles of the
 * options come from strings, so renaming one means changing both places.
 */
const help = {
  title: 'كيف تُستخدم هذه الشاشة؟',
  body: 'اختر "نيابةً عن أستاذ" أو "نيابةً عن المدير" للتصرّف بصلاحيات ذلك الدور مؤقتاً.',
};

/** Where a secretary selects whom to act for. */
export function SecretaryActingScreen() {
  // The last card has a null title node because the note consists of a subtitle alone, which may
  // take up to four lines.
  return (
    <View style={styles.page}>
      <ScreenHero title="نيابة" info={help} />
      <Screen scroll edges={['left', 'right']}>
        <Glass style={styles.card}>
          <RowContent
            leading={<Well icon="swap" tone="sec" />}
            title={secretaryActing.subtitle}
            subtitle="النيابة تغيّر ما تصل إليه من شاشات فقط"
          />
        </Glass>
        <Option
          icon="cap"
          title={secretaryActing.teacherTitle}
          hint={secretaryActing.teacherHint}
          opens="SecretaryTeacherPicker"
          testID="secretary-acting-teacher"
        />
        <Option
          icon="shield"
          title={secretaryActing.adminTitle}
          hint={secretaryActing.adminHint}
          opens="SecretaryActingAdmin"
          testID="secretary-acting-admin"
        />
        <Glass style={styles.card}>
          <RowContent
            leading={<Well icon="shield" />}
            titleNode={null}
            subtitle={secretaryActing.note}
            subtitleLines={4}
          />
        </Glass>
      </Screen>
    </View>
  );
}

interface OptionProps {
  icon: IconName;
  title: string;
  hint: string;
  opens: PlainRoute;
  testID: string;
}

/**
 * Fetches the navigation itself, so the parent only names a route. The same route name serves for
 * the check and for the press, so the card can't be shown for one route and open another.
 */
function Option({ icon, title, hint, opens, testID }: OptionProps) {
  const navigation = useAppNavigation();
  // Must stay below the hook call, because hooks have to run in the same order on each render.
  // Returning null removes the whole card, so its testID can't be found either when the route
  // isn't available.
  if (!canOpen(navigation, opens)) return null;
  // The label and hint sit on the pressable card itself, so that a screen reader can announce the
  // choice as a whole.
  return (
    <Glass
      style={styles.card}
      accessibilityLabel={title}
      accessibilityHint={hint}
      testID={testID}
      onPress={() => openRoute(navigation, opens)}
    >
      <RowContent leading={<Well icon={icon} size={46} iconSize={22} />} title={title} subtitle={hint} chevron />
    </Glass>
  );
}

/**
 * The card style is shared by the options and the two text cards, so a change here affects all
 * four.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
});
