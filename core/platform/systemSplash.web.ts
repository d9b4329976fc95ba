/** The page has its own loading screen, the element `start`. */
export const keepSystemSplash = () => {};

export const hideSystemSplash = () => document.getElementById('start')?.remove();
