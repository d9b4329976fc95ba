import Constants, { ExecutionEnvironment } from 'expo-constants';
import * as Device from 'expo-device';
import { Platform } from 'react-native';

import { isPushEnabled } from '../featureFlags';

export type PushToken = { token: string; platform: 'ANDROID' | 'IOS' };

export type TappedNotification = { id: string; data: Record<string, unknown> };

/** What the app needs of the platform's notifications. */
export type PushService = {
  isAllowed: () => Promise<boolean>;
  /** Shows the system's permission dialog, unless it has been answered for good. */
  askPermission: () => Promise<boolean>;
  openChannel: () => Promise<void>;
  readToken: () => Promise<PushToken>;
  /** Shows notifications also while the app is in the foreground. */
  showInFront: () => void;
  /** The notification that opened the app. */
  readOpening: () => Promise<TappedNotification | null>;
  /** Subscribes to taps on notifications; returns the unsubscribe function. */
  onTapped: (listener: (tapped: TappedNotification) => void) => () => void;
};

/** Null where push is not available: on emulators and in Expo Go. */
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

/** On iOS the server's data is in the trigger's payload, not in the content. */
function tappedIn({ notification: { request } }: Response): TappedNotification {
  const { identifier, content, trigger } = request;
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined;
  return { id: identifier, data: { ...content.data, ...payload } };
}
