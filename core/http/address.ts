declare global {
  /** Set by a page that serves the app and the institute server from one address. */
  var __DORVANTA_API_URL__: string | null | undefined;
}

const DEVELOPMENT_SERVER = 'http://localhost:4000/api/v1';

export const API_BASE_URL = (
  globalThis.__DORVANTA_API_URL__ ??
  (process.env.EXPO_PUBLIC_API_URL || DEVELOPMENT_SERVER)
).replace(/\s/g, '');

/** Tunnels to a developer's machine answer with a warning page unless this is sent. */
export const FIXED_HEADERS = { 'ngrok-skip-browser-warning': 'true' };

export const REQUEST_TIMEOUT_MS = 15_000;
