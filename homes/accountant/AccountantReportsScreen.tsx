/*
 * Puts the finance report under a home header that names the signed-in user and offers help. The
 * report gets no props from here, so the header and the report work independently.
 */
import { StyleSheet, View } from 'react-native';

import { useAuth } from '../../core/session/operations';
import { roleLabels } from '../../core/text/strings';
import { FinanceReportView } from '../../features/cashBox/FinanceReportView';
import { helpOf } from '../../ui/chrome';
import { HomeHero } from '../HomeHero';

const HELP = helpOf(
  'شرائح الفترة في الأعلى تغيّر المبلغ المحصَّل وعدد الدفعات وتوزيعها حسب طريقة الدفع.',
  'أرقام «الوضع المالي الحالي» لحظية لكل السنة، ولا تتغيّر بتغيير الفترة.',
  'لمعرفة الطلاب المتأخّرين واحداً واحداً افتح تبويب «المالية» ثم «الذمم المتأخّرة».',
);

/** The finance report as a tab. */
export function AccountantReportsScreen() {
  // While there is no user the subtitle is left undefined; otherwise it joins the full name and
  // the role's label with a dot.
  const { user } = useAuth();
  return (
    <View style={styles.screen}>
      <HomeHero
        title="التقارير"
        subtitle={user ? `${user.fullName} · ${roleLabels[user.role]}` : undefined}
        info={HELP}
      />
      <FinanceReportView />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
