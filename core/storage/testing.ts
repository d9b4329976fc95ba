import * as SecureStore from 'expo-secure-store';

type Phone = typeof import('../../__mocks__/expo-secure-store').phone;

/** The mock of expo-secure-store, typed so that tests can read and set its state. */
export const phone = (SecureStore as unknown as { phone: Phone }).phone;
