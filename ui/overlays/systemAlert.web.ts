import { showAppAlert } from './alert';

/** The buttons of `window.confirm` can't be named. */
export const systemAlert = showAppAlert;
