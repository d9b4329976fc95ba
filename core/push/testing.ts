import * as Notifications from 'expo-notifications';

type StandIn = Pick<
  typeof import('../../__mocks__/expo-notifications'),
  'iPhoneResponseTo' | 'notifications' | 'responseTo'
>;

/** The stand-in for the phone's notifications, as a test finds or wants it. */
export const { iPhoneResponseTo, notifications, responseTo } = Notifications as unknown as StandIn;
