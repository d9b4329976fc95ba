/** Only browsers need these functions: there several tabs share one storage and one session. */
export const withSessionLock = <T>(change: () => Promise<T>): Promise<T> => change();

export const notifyOtherTabs = () => {};

export const onOtherTabChange = (_listener: () => void) => {};

export const reloadPage = () => {};
