/** Sent unparsed: a user agent parser would be larger than the sign-in screens. */
export const getDeviceInfo = () => navigator.userAgent;
