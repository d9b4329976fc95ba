/*
 * Renders the administrator's office index inside a small stack and checks which entries each
 * account gets, and that pressing one opens its route. The stack registers the targets with a
 * trivial screen, so the test depends on the index alone.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { Text } from '../../core/text/Text';
import { serveInstitutes } from '../../server/testing/institute';
import { stackOf } from '../../ui/navigators';
import { AdminOfficeIndexScreen } from './AdminOfficeIndexScreen';

serveInstitutes();
startWithNewPhone();

const Opened = () => <Text>opened</Text>;
const Office = stackOf({
  OfficeIndex: { component: AdminOfficeIndexScreen },
  Finance: { component: Opened },
  Reports: { component: Opened },
  AccountProfile: { component: Opened },
});

// Each case gives an account and the labels it should see, in order.
test.each([
  ['admin@alnoor.test', ['المالية', 'التقارير والرسوم', 'حسابي']],
  // A secretary who acts as the administrator still doesn't see money.
  ['secretary@alnoor.test', ['التقارير والرسوم', 'حسابي']],
])('the office index shows %s only the registered screens that they may open', async (email, labels) => {
  await signInAs(email);
  renderInApp(<Office />);
  // The accessibility label continues after an Arabic comma, so the part before it is the title.
  const entries = screen.getAllByTestId(/^admin-home-/).map((entry) => entry.props.accessibilityLabel.split('،')[0]);
  expect(entries).toEqual(labels);

  // Reports is the entry pressed because both accounts have it.
  fireEvent.press(screen.getByTestId('admin-home-reports'));
  await screen.findByText('opened');
});
