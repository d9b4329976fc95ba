/*
 * Builds the index of the office tab: money, oversight and the user's own pages. Most entries are
 * constants made once at load, but the notifications entry comes from a hook and the finance entry
 * depends on whether the user may see money.
 */
import { strings } from '../../core/text/strings';
import { useFinanceVisible } from '../../features/cashBox/roleRule';
import { useNotificationsEntry } from '../notificationsEntry';
import { RouteIndex } from '../RouteIndex';
import type { RouteEntry } from '../../ui/navigators';

const { adminHome } = strings;

/**
 * The opens value must match a route key of the office stack in AdminTabs, as it must for the
 * entries below.
 */
const finance: RouteEntry = {
  opens: 'Finance',
  label: adminHome.finance,
  hint: 'الرسوم والأقساط، الصندوق، والرواتب',
  icon: 'wallet',
  tone: 'ok',
  testID: 'admin-home-finance',
};

const oversight: RouteEntry[] = [
  {
    opens: 'Reports',
    label: adminHome.reports,
    hint: 'تقارير الحضور والتحصيل وأرشيف السنوات',
    icon: 'chart',
    tone: 'pri',
    testID: 'admin-home-reports',
  },
  {
    opens: 'AuditLog',
    label: adminHome.auditLog,
    hint: 'من فعل ماذا ومتى — للقراءة فقط',
    icon: 'shield',
    tone: 'acc',
    testID: 'admin-home-audit',
  },
];

const profile: RouteEntry = {
  opens: 'AccountProfile',
  label: adminHome.profile,
  hint: 'بياناتك، الأمان، وتسجيل الخروج',
  icon: 'user',
  tone: 'pri',
  testID: 'admin-home-profile',
};

export function AdminOfficeIndexScreen() {
  const notifications = useNotificationsEntry('admin-home-notifications');
  // Without this right the money chapter receives an empty entry list instead of being dropped, so
  // RouteIndex is handed three chapters either way.
  const seesMoney = useFinanceVisible();
  return (
    <RouteIndex
      chapters={[
        { title: 'المال', entries: seesMoney ? [finance] : [] },
        { title: 'التقارير والرقابة', entries: oversight },
        { title: 'أنا', entries: [notifications, profile] },
      ]}
    />
  );
}
