/*
 * Lists where a secretary can start from: choosing a teacher to act for, or the user accounts.
 * Each `opens` needs a route of that name in SecretaryNavigator.tsx.
 */
import { Screen } from '../../ui';
import { type RouteRow, RouteRows } from '../RouteRows';

const ROWS: RouteRow[] = [
  {
    opens: 'SecretaryTeacherPicker',
    title: 'العمل نيابةً عن معلم',
    subtitle: 'تسجيل حضور، إنشاء تقييمات، وإدخال علامات نيابةً عن أي معلم',
    icon: 'school-outline',
    testID: 'secretary-home-act-on-behalf',
  },
  { opens: 'UsersList', title: 'المستخدمون', icon: 'people-outline', testID: 'secretary-home-users' },
];

export const SecretaryHomeScreen = () => (
  <Screen scroll padded={false} edges={['left', 'right']}>
    <RouteRows rows={ROWS} discSize={40} />
  </Screen>
);
