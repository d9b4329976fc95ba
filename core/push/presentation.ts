import { loadNotifications } from './service';

/** What arrives while the app is in front is shown, listed, heard and counted like any other notification. */
export const showNotificationsInFront = () => loadNotifications()?.showInFront();
