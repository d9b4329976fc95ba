import * as Notifications from 'expo-notifications';

type StandIn = Pick<typeof import('../../__mocks__/expo-notifications'), 'notifications' | 'responseTo'>;

/** The stand-in for the phone's notifications, as a test finds or wants it. */
export const { notifications, responseTo } = Notifications as unknown as StandIn;
