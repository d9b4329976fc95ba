/*
 * Shows the signed-in user's name, role and contact details for reading only, with the appearance
 * setting, notifications, accounts and logout below. The personal data is read straight from the
 * session's user, and each value falls back to a dash. The payroll row depends on its own hook,
 * while the notifications row is there for everyone who sees the screen.
 */
import { StyleSheet, View } from 'react-native';

import { openRoute, useAppNavigation } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { roleLabels, strings } from '../../../core/text/strings';
import { AppearanceRow, GroupCard, ltr, Row, Screen, ScreenHero, SectionCard, Text, theme, Well } from '../../../ui';
import { AccountsSection } from '../parts/AccountsSection';
import { IdentityCard } from '../parts/IdentityCard';
import { InstituteCard } from '../parts/InstituteCard';
import { LogoutFooter } from '../parts/LogoutFooter';
import { PayrollRow, useHasStaffPayroll } from '../parts/PayrollRow';

/**
 * The text tells the user that the appearance is switched on this screen and that logging out is
 * at its bottom. Moving either one means changing this text as well.
 */
const help = {
  title: 'كيف تُستخدم هذه الشاشة؟',
  body: 'تعرض بياناتك الشخصية للقراءة فقط. بدّل المظهر الداكن من هنا، واضغط "تسجيل الخروج" أسفل الشاشة لإنهاء جلستك على هذا الجهاز.',
};

/** The user's own account as a tab, for roles whose tabs aren't inside a stack. */
export function RoleAccountScreen() {
  const { user } = useAuth();
  const navigation = useAppNavigation();
  const hasStaffPayroll = useHasStaffPayroll();
  // Without a user this is the empty user value itself and not a label, which the dash in the
  // identity card then covers. The role row below shows the label together with the raw role, so a
  // teacher sees the label followed by TEACHER.
  const role = user && roleLabels[user.role];
  // Email and phone are tested for truthiness, so an empty string gets the dash just as null does.
  // The hero stays outside the scrolling Screen and so doesn't scroll away with the rows.
  return (
    <View style={styles.page}>
      <ScreenHero title={strings.accountProfile.title} info={help} />
      <Screen scroll edges={['left', 'right']}>
        <IdentityCard name={user?.fullName ?? '—'} role={role ?? '—'} />
        <InstituteCard />
        <GroupCard>
          <Row
            leading={<Well icon="mail" />}
            title={strings.accountProfile.emailLabel}
            subtitle={user?.email ? ltr(user.email) : '—'}
          />
          <Row
            leading={<Well icon="phone" />}
            title={strings.accountProfile.phoneLabel}
            subtitle={user?.phone ? ltr(user.phone) : '—'}
          />
          <Row leading={<Well icon="shield" />} title="الدور" subtitle={user ? `${role} · ${user.role}` : '—'} />
        </GroupCard>
        <SectionCard>
          <AppearanceRow />
        </SectionCard>
        <Text style={[styles.note, { color: theme().ink3 }]}>
          الملف الشخصي للقراءة فقط. لا يوجد مسار لتغيير الدور أو الهاتف من داخل التطبيق.
        </Text>
        <GroupCard>
          {hasStaffPayroll && <PayrollRow testID="account-my-payroll" />}
          <Row
            leading={<Well icon="bell" tone="sec" />}
            title="الإشعارات"
            subtitle="عرض كل الإشعارات المرسلة لك"
            onPress={() => openRoute(navigation, 'Notifications')}
          />
        </GroupCard>
        <AccountsSection />
        <LogoutFooter label={strings.security.logout} />
      </Screen>
    </View>
  );
}

/**
 * The page has to fill the height, so that the scrolling part gets the space left below the hero.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  note: { fontSize: 12, lineHeight: 20 },
});
