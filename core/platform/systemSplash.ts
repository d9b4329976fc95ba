import * as SystemSplash from 'expo-splash-screen';

/** The phone's own picture stays from the tap on the app's icon until the first screen is drawn. */
export const keepSystemSplash = () => void SystemSplash.preventAutoHideAsync().catch(() => undefined);

export const hideSystemSplash = () => void SystemSplash.hideAsync().catch(() => undefined);
