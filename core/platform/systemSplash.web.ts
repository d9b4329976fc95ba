/** The page itself says that the app is on its way. */
export const keepSystemSplash = () => {};

export const hideSystemSplash = () => document.getElementById('start')?.remove();
