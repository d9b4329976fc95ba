import * as Notifications from 'expo-notifications';

type StandIn = Pick<
  typeof import('../../__mocks__/expo-notifications'),
  'iPhoneResponseTo' | 'notifications' | 'responseTo'
>;

/** The mock of expo-notifications, typed so that tests can set its state. */
export const { iPhoneResponseTo, notifications, responseTo } = Notifications as unknown as StandIn;
