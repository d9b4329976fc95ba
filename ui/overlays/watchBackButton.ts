/** On phones, `Modal` handles the back button. */
export const watchBackButton = () => undefined;
