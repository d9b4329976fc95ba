/** Feature flags, set at build time. */
export const isPushEnabled = () => true;

/** Signing in with a phone number and a one-time code. */
export const FEATURE_OTP_LOGIN = false;

/** Answers the calls of the timetabling screens in the app itself, from a sample school, without any server. */
export const USE_MOCK_TIMETABLE = false as boolean;
