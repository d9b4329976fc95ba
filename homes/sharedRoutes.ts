import { strings } from '../core/text/strings';
import { helpOf, type StackRoute } from './stackOf';
import { whenNeeded } from './whenNeeded';

/** The routes that several roles have. Each screen comes when it is opened, so that none weighs on a role's start. */

export const AccountProfile = {
  component: whenNeeded(
    async () => (await import('../features/accounts/screens/AccountProfileScreen')).AccountProfileScreen,
  ),
  options: {
    title: strings.accountProfile.title,
    help: helpOf(
      'تعرض بياناتك الشخصية: نوع الحساب والبريد الإلكتروني ورقم الهاتف. «تسجيل الخروج من هذا الجهاز» أسفل الشاشة ينهي جلستك على هذا الجهاز.',
    ),
  },
} satisfies StackRoute;

export const Security = {
  component: whenNeeded(async () => (await import('../features/accounts/screens/SecurityScreen')).SecurityScreen),
  options: {
    title: strings.security.title,
    help: helpOf('«تسجيل الخروج» ينهي جلستك على هذا الجهاز.'),
  },
} satisfies StackRoute;

export const Notifications = {
  component: whenNeeded(
    async () => (await import('../features/notifications/screens/NotificationsScreen')).NotificationsScreen,
  ),
  options: {
    title: 'الإشعارات',
    help: helpOf('كل إشعار أُرسل إليك. اضغط إشعاراً غير مقروء لتعليمه كمقروء، أو «تحديد الكل كمقروء» أعلى القائمة.'),
  },
} satisfies StackRoute;
