import * as DocumentPicker from 'expo-document-picker';
import * as Print from 'expo-print';
import * as Sharing from 'expo-sharing';

/** The mocks of the phone's file picker, share dialog and printer, with their types. */
export const { chooser } = DocumentPicker as unknown as typeof import('../../__mocks__/expo-document-picker');
export const { otherApps } = Sharing as unknown as typeof import('../../__mocks__/expo-sharing');
export const { printer } = Print as unknown as typeof import('../../__mocks__/expo-print');
