/** Only browsers need these functions: there several tabs share one storage and one session. */
export const whileOthersWait = <T>(change: () => Promise<T>): Promise<T> => change();

export const tellOtherPages = () => {};

export const onToldByOtherPage = (_listener: () => void) => {};

export const reloadPage = () => {};
