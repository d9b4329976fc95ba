import { Directory, File, Paths } from 'expo-file-system';
import * as Print from 'expo-print';
import * as Sharing from 'expo-sharing';

import { CannotShareFile, type FileType, type LocalFile, MIME_TYPES } from './records';

/** Where iPhones keep the kinds of files apart. */
const IDENTIFIERS: Record<FileType, string> = {
  pdf: 'com.adobe.pdf',
  xlsx: 'org.openxmlformats.spreadsheetml.sheet',
};

/** Fetches a file into a folder of the app's cache, in place of the former one of that name. */
export async function download(
  address: string,
  headers: Record<string, string>,
  { folder, name }: { folder: string; name: string },
): Promise<LocalFile> {
  const directory = new Directory(Paths.cache, folder);
  directory.create({ intermediates: true, idempotent: true });
  const target = new File(directory, name);
  try {
    await File.downloadFileAsync(address, target, { headers, idempotent: true });
  } catch (failure) {
    // A line that breaks leaves what had come until then.
    if (target.exists) target.delete();
    throw failure;
  }
  return { uri: target.uri, name };
}

/** Offers the file to the other apps on the phone. */
export async function share({ uri }: LocalFile, type: FileType, title: string) {
  if (!(await Sharing.isAvailableAsync())) throw new CannotShareFile();
  await Sharing.shareAsync(uri, { mimeType: MIME_TYPES[type], UTI: IDENTIFIERS[type], dialogTitle: title });
}

export async function print({ uri }: LocalFile) {
  try {
    await Print.printAsync({ uri });
  } catch (failure) {
    // iPhones report a dialog that was closed as a failure.
    if ((failure as { code?: string } | null)?.code !== 'ERR_PRINT_INCOMPLETE') throw failure;
  }
}
