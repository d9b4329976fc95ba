/** A phone shows one page of the app. A browser can show several, and all of them share one storage and one sign-in. */
export const whileOthersWait = <T>(change: () => Promise<T>): Promise<T> => change();

export const tellOtherPages = () => {};

export const onToldByOtherPage = (_listener: () => void) => {};

export const startAnew = () => {};
