import Constants, { ExecutionEnvironment } from 'expo-constants';
import * as Device from 'expo-device';
import { Platform } from 'react-native';

import { isPushEnabled } from '../switches';

export type PushToken = { token: string; platform: 'ANDROID' | 'IOS' };

export type TappedNotification = { id: string; data: Record<string, unknown> };

/** What the app needs of the platform's notifications. */
export type PushService = {
  isAllowed: () => Promise<boolean>;
  /** Puts the question to the person, unless it has been answered for good. */
  askPermission: () => Promise<boolean>;
  openChannel: () => Promise<void>;
  readToken: () => Promise<PushToken>;
  /** Also shows what arrives while the app is in front. */
  showInFront: () => void;
  /** The notification that opened the app. */
  readOpening: () => Promise<TappedNotification | null>;
  /** Tells of each one tapped; gives the function that ends it. */
  onTapped: (listener: (tapped: TappedNotification) => void) => () => void;
};

/** Null where no push can arrive: on an emulator and in the general development client. */
export function loadNotifications(): PushService | null {
  const isDevelopmentClient = Constants.executionEnvironment === ExecutionEnvironment.StoreClient;
  if (!isPushEnabled() || !Device.isDevice || isDevelopmentClient) return null;
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- where push is missing, merely loading it fails
  return serviceOf(require('expo-notifications'));
}

type PlatformNotifications = typeof import('expo-notifications');
type Response = import('expo-notifications').NotificationResponse;

const serviceOf = (notifications: PlatformNotifications): PushService => ({
  isAllowed: async () => (await notifications.getPermissionsAsync()).status === 'granted',
  askPermission: async () => (await notifications.requestPermissionsAsync()).status === 'granted',

  async openChannel() {
    if (Platform.OS !== 'android') return;
    await notifications.setNotificationChannelAsync('alerts', {
      name: 'الإشعارات',
      importance: notifications.AndroidImportance.HIGH,
      sound: 'default',
    });
    await notifications.deleteNotificationChannelAsync('default').catch(() => undefined);
  },

  readToken: async () => ({
    token: String((await notifications.getDevicePushTokenAsync()).data),
    platform: Platform.OS === 'ios' ? 'IOS' : 'ANDROID',
  }),

  showInFront: () =>
    notifications.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldPlaySound: true,
        shouldSetBadge: true,
      }),
    }),

  async readOpening() {
    const response = await notifications.getLastNotificationResponseAsync();
    return response && tappedIn(response);
  },

  onTapped(listener) {
    const subscription = notifications.addNotificationResponseReceivedListener((response) =>
      listener(tappedIn(response)),
    );
    return () => subscription.remove();
  },
});

/** What the server sent along; iPhones hand it over as a part of what set the notification off. */
function tappedIn({ notification: { request } }: Response): TappedNotification {
  const { identifier, content, trigger } = request;
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined;
  return { id: identifier, data: { ...content.data, ...payload } };
}
