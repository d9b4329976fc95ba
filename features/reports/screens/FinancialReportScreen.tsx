/*
 * Guards the finance report by role and draws the notice that takes its place. The role is read
 * from the session on each render, then either the report view or the locked card is returned. The
 * card uses only theme colours and fixed texts, so it requests no data.
 */
import { StyleSheet, View } from 'react-native';

import { useAuth } from '../../../core/session/operations';
import { Text, theme } from '../../../ui';
import { Ionicon } from '../../../ui/icons';
import { FinanceReportView } from '../../cashBox/FinanceReportView';
import { Screen, spacing, Surface, typography } from '../kit';
import { m10Strings } from '../kit/texts';

const { financial } = m10Strings;

/** Only administrators and accountants see the report. */
export function FinancialReportScreen() {
  // While there is no user the role is undefined, which fails both comparisons and gives the
  // locked notice. FinanceReportView is not rendered then, so none of its hooks run.
  const role = useAuth().user?.role;
  if (role !== 'ADMIN' && role !== 'ACCOUNTANT') return <Restricted />;
  return <FinanceReportView />;
}

function Restricted() {
  const { primarySoft, ink, ink2 } = theme();
  return (
    <Screen scroll={false} contentStyle={styles.centred}>
      <Surface style={styles.card}>
        <View style={[styles.badge, { backgroundColor: primarySoft, borderColor: primarySoft }]}>
          <Ionicon name="lock-closed-outline" size={30} color={ink2} />
        </View>
        <Text style={[styles.title, { color: ink }]}>{financial.restrictedTitle}</Text>
        <Text style={[styles.body, { color: ink2 }]}>{financial.restrictedBody}</Text>
      </Surface>
    </Screen>
  );
}

/**
 * The badge is a circle because its radius of 32 is half of its 64 side.
 */
const styles = StyleSheet.create({
  centred: { justifyContent: 'center' },
  card: { width: '100%', maxWidth: 420, alignSelf: 'center', alignItems: 'center', gap: spacing.sm },
  badge: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 32,
  },
  title: { ...typography.subtitle, textAlign: 'center' },
  body: { ...typography.caption, textAlign: 'center' },
});
