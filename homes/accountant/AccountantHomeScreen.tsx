import { openRoute, useAppNavigation } from '../../core/navigation';
import { ListRow, theme } from '../../ui';
import { ChalkDisc } from '../../ui/chalk';
import { Ionicon, type IoniconName } from '../../ui/icons';
import { Screen } from '../../features/reports/kit';

const ROWS: { opens: string; title: string; subtitle: string; icon: IoniconName }[] = [
  {
    opens: 'FinancialReport',
    title: 'التقارير المالية',
    subtitle: 'إيرادات ومصروفات المعهد',
    icon: 'cash-outline',
  },
  { opens: 'AccountProfile', title: 'حسابي', subtitle: 'بياناتك وجلسات الدخول', icon: 'person-circle-outline' },
  { opens: 'Security', title: 'الأمان', subtitle: 'الجلسات وتسجيل الخروج', icon: 'shield-checkmark-outline' },
];

export function AccountantHomeScreen() {
  const navigation = useAppNavigation();
  const { primaryText } = theme();
  return (
    <Screen>
      {ROWS.map(({ opens, title, subtitle, icon }) => (
        <ListRow
          key={opens}
          title={title}
          subtitle={subtitle}
          leading={
            <ChalkDisc size={44} color={primaryText}>
              <Ionicon name={icon} size={22} color={primaryText} />
            </ChalkDisc>
          }
          onPress={() => openRoute(navigation, opens)}
          testID={`accountant-home-${opens}`}
        />
      ))}
    </Screen>
  );
}
