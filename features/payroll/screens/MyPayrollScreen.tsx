/*
 * Shows the signed-in teacher's payroll for a chosen month. The month is held here: it selects the
 * data that useMyPayroll loads, and TeacherPayrollView displays it and hands back a new one
 * through setMonth, which loads that month in turn. The 'self' mode tells the shared view that the
 * teacher is the reader.
 */
import { StyleSheet, View } from 'react-native';

import { useAppNavigation } from '../../../core/navigation';
import { useSuggested } from '../../../core/useSuggested';
import { HeaderAccountActions, ScreenHero } from '../../../ui';
import { type HelpEntry, NotificationBellAction } from '../../../ui/chrome';
import { currentMonth } from '../months';
import { TeacherPayrollView } from '../parts/TeacherPayrollView';
import { useMyPayroll } from '../queries';

const HELP: HelpEntry = {
  title: 'كيف يُحسب راتبي؟',
  body: [
    'الراتب = عدد الجلسات المحتسبة × سعر جلستك يوم أُعطيت الجلسة.',
    'كل حصة في جدولك تُحتسب، إلا إذا وقعت في عطلة أو في يوم سُجِّل فيه غيابك.',
    '«بلا توثيق بصمة» تعني أن الجلسة محتسبة، لكن لا بصمة تثبت حضورك ذلك اليوم.',
    'الجلسات المقفلة (🔒) صُرف راتبها، ويصلك إشعار عند كل صرف.',
    'جلسة ظهرت مستبعدة وقد أعطيتها؟ اطلب من الإدارة احتسابها.',
  ],
};

/** A teacher's own pay, with the same figures that the administration sees. */
export function MyPayrollScreen() {
  const navigation = useAppNavigation();
  const [month, setMonth] = useSuggested(currentMonth);
  // As the first entry of its navigator the screen has nothing to go back to there, so the hero
  // gets no back handler.
  const isFirst = navigation.getState().index === 0;
  return (
    <View style={styles.screen}>
      <ScreenHero
        title="راتبي"
        onBack={isFirst ? undefined : () => navigation.goBack()}
        action={
          <>
            <NotificationBellAction />
            <HeaderAccountActions />
          </>
        }
        info={HELP}
      />
      <TeacherPayrollView query={useMyPayroll(month)} month={month} onMonthChange={setMonth} mode="self" />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
