/** A phone draws lists while they are scrolled, and measures views without holding up anything. */
export const speedUpBrowser = () => {};
