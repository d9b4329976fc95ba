import { showAppAlert } from '../../core/alert';

/** The buttons of `window.confirm` can't be named. */
export const systemAlert = showAppAlert;
