/** What a browser says of itself; a parser for it would be larger than the sign-in screens. */
export const getDeviceInfo = () => navigator.userAgent;
