import * as SystemSplash from 'expo-splash-screen';

/** Keeps the native splash screen until the app's first screen is rendered. */
export const keepSystemSplash = () => void SystemSplash.preventAutoHideAsync().catch(() => undefined);

export const hideSystemSplash = () => void SystemSplash.hideAsync().catch(() => undefined);
