import * as Print from 'expo-print';
import * as Sharing from 'expo-sharing';

/** The stand-ins for what a phone does with files, as a test finds or wants them. */
export const { otherApps } = Sharing as unknown as typeof import('../../__mocks__/expo-sharing');
export const { printer } = Print as unknown as typeof import('../../__mocks__/expo-print');
