import { showAppAlert } from './alert';

/** A browser's own question can't name its buttons. */
export const systemAlert = showAppAlert;
