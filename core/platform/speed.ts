/** A phone measures views without holding up anything. */
export const speedUpBrowser = () => {};
