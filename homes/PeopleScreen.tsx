import { useRoute } from '@react-navigation/native';

import { SwitchBoard } from '../ui';
import { lazyComponent } from '../ui/navigators';
import { UsersList } from './sharedRoutes';

const AdminStudentsScreen = lazyComponent(
  async () => (await import('../features/students/screens/AdminStudentsScreen')).AdminStudentsScreen,
);

/** Students and user accounts. Set `hero` in tabs that have no header of their own. */
export const PeopleScreen = ({ hero = false }: { hero?: boolean }) => (
  <SwitchBoard
    placement={hero ? 'hero' : 'top'}
    testID="people-view"
    request={useRoute().params}
    views={[
      { value: 'students', label: 'الطلاب', render: () => <AdminStudentsScreen hero={hero} /> },
      { value: 'accounts', label: 'الحسابات', render: () => <UsersList.component hero={hero} /> },
    ]}
  />
);
