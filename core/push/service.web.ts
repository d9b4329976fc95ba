import type { PushService } from './service';

/** No push reaches the app in a browser. */
export const loadNotifications = (): PushService | null => null;
