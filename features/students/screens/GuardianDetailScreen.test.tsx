import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, screen } from '@testing-library/react-native';

import { changeReplies } from '../../../core/http/testing';
import { signInAs, startWithNewPhone } from '../../../core/session/testing';
import { renderInApp } from '../../../core/testing';
import { serveInstitutes } from '../../../server/testing/institute';
import type { StudentRoutes } from '../routes';
import { GuardianDetailScreen } from './GuardianDetailScreen';

serveInstitutes();
startWithNewPhone();

const Stack = createNativeStackNavigator<StudentRoutes>();

test('a server that answers with nothing has failed to send the guardian', async () => {
  changeReplies((reply) => (reply.config.url === '/guardians/guardian-1' ? { ...reply, data: null } : reply));
  await act(() => signInAs('admin@alnoor.test'));
  renderInApp(
    <Stack.Navigator>
      <Stack.Screen
        name="GuardianDetail"
        component={GuardianDetailScreen}
        initialParams={{ guardianId: 'guardian-1' }}
      />
    </Stack.Navigator>,
  );
  await screen.findByText('تعذّر تحميل بيانات ولي الأمر');
});
