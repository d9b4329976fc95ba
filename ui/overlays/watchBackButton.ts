/** On a phone every window hears of the back button by itself. */
export const watchBackButton = () => undefined;
