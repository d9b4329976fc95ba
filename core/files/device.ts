import type { DocumentPickerAsset } from 'expo-document-picker';
import { Directory, File, Paths } from 'expo-file-system';
import * as Print from 'expo-print';
import * as Sharing from 'expo-sharing';
import { Platform } from 'react-native';

import { pause } from '../pause';
import { CannotShareFile, type FileType, type LocalFile, MIME_TYPES, type PickedFile, type Place } from './records';

/** The uniform type identifiers by which iOS tells files apart. */
const IDENTIFIERS: Record<FileType, string> = {
  pdf: 'com.adobe.pdf',
  xlsx: 'org.openxmlformats.spreadsheetml.sheet',
};

/** Fetches a file into a folder of the app's cache, in place of the former one of that name. */
export async function download(
  address: string,
  headers: Record<string, string>,
  { folder, name }: Place,
): Promise<LocalFile> {
  const directory = new Directory(Paths.cache, folder);
  directory.create({ intermediates: true, idempotent: true });
  const target = new File(directory, name);
  try {
    // `downloadFileAsync` gives up after 10 seconds without data on Android, a task after 60. In its usual session, the
    // one for the background, an iPhone without a connection would wait for one instead of failing.
    await File.createDownloadTask(address, target, { headers, sessionType: 'foreground' }).downloadAsync();
  } catch (failure) {
    // An interrupted download leaves a partial file behind.
    if (target.exists) target.delete();
    throw failure;
  }
  return { uri: target.uri, name };
}

/**
 * Prepares a chosen PDF for upload; fails when it can't be read. It is copied first: that downloads a file from the
 * cloud in the background, where any other access would block the app meanwhile.
 */
export async function toPickedFile({ uri }: DocumentPickerAsset, name: string): Promise<PickedFile> {
  const copy = new File(Paths.cache, `chosen-${Date.now()}.pdf`);
  await new File(uri).copy(copy);
  return { name, size: copy.size, part: { uri: copy.uri, name, type: MIME_TYPES.pdf } };
}

const DIALOG_LEAVES_MS = 700;

/**
 * Waits until the system's dialog is off the screen. An iPhone reports its end while it still slides away, and a window
 * of the app that closes then stays behind: invisible, and in the way of every touch.
 */
async function untilGone(dialog: Promise<void>) {
  try {
    await dialog;
  } finally {
    if (Platform.OS === 'ios') await pause(DIALOG_LEAVES_MS);
  }
}

/** Offers the file to the other apps on the phone. */
export async function share({ uri }: LocalFile, type: FileType, title: string) {
  if (!(await Sharing.isAvailableAsync())) throw new CannotShareFile();
  await untilGone(Sharing.shareAsync(uri, { mimeType: MIME_TYPES[type], UTI: IDENTIFIERS[type], dialogTitle: title }));
}

export const print = ({ uri }: LocalFile) => printing({ uri });

async function printing(what: Print.PrintOptions) {
  try {
    await untilGone(Print.printAsync(what));
  } catch (failure) {
    // iPhones report a dialog that was closed as a failure.
    if ((failure as { code?: string } | null)?.code !== 'ERR_PRINT_INCOMPLETE') throw failure;
  }
}

/** A page in landscape; the document has margins of its own. */
const A4 = { width: 842, height: 595, margins: { top: 0, right: 0, bottom: 0, left: 0 } };

/** Makes a PDF of a document that the app has written, and offers it to the other apps. */
export async function shareDocument(html: string, title: string) {
  const { uri } = await Print.printToFileAsync({ html, ...A4 });
  await share({ uri, name: `${title}.pdf` }, 'pdf', title);
}

export const printDocument = (html: string) => printing({ html, orientation: Print.Orientation.landscape, ...A4 });
