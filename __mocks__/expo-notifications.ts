type Request = { identifier: string; content: { data: unknown }; trigger?: { type: 'push'; payload: unknown } };
type Response = { notification: { request: Request } };

/** Stands in for the phone's notifications: a test sets what the person allows, and taps. */
export const notifications = {
  permission: 'granted' as 'granted' | 'denied',
  /** Never comes where a network blocks the push service. */
  token: Promise.resolve('push-token'),
  opening: null as Response | null,
  listeners: new Set<(response: Response) => void>(),
};

export const responseTo = (identifier: string, data: unknown): Response => ({
  notification: { request: { identifier, content: { data } } },
});

/** An iPhone hands over elsewhere what the server sent along. */
export const iPhoneResponseTo = (identifier: string, payload: unknown): Response => ({
  notification: { request: { identifier, content: { data: null }, trigger: { type: 'push', payload } } },
});

export const AndroidImportance = { HIGH: 6 };
export const getPermissionsAsync = async () => ({ status: notifications.permission });
export const requestPermissionsAsync = getPermissionsAsync;
export const setNotificationChannelAsync = async () => null;
export const deleteNotificationChannelAsync = async () => undefined;
export const getDevicePushTokenAsync = async () => ({ type: 'ios', data: await notifications.token });
export const setNotificationHandler = () => undefined;
export const getLastNotificationResponseAsync = async () => notifications.opening;

export function addNotificationResponseReceivedListener(listener: (response: Response) => void) {
  notifications.listeners.add(listener);
  return { remove: () => notifications.listeners.delete(listener) };
}
