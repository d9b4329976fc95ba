import * as SecureStore from 'expo-secure-store';

type Phone = typeof import('../../__mocks__/expo-secure-store').phone;

/** The stand-in for the phone's store, as a test finds or wants it. */
export const phone = (SecureStore as unknown as { phone: Phone }).phone;
