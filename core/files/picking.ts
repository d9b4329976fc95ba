import { getDocumentAsync } from 'expo-document-picker';

import { toPickedFile } from './device';
import { CannotReadFile, MIME_TYPES, type PickedFile } from './records';

const NAMELESS = 'ورقة.pdf';

/** Lets the person choose a PDF; undefined when they cancel. Fails with `CannotReadFile` when it can't be read. */
export async function pickPdf(): Promise<PickedFile | undefined> {
  try {
    const { assets } = await getDocumentAsync({ type: MIME_TYPES.pdf, copyToCacheDirectory: false, base64: false });
    const [picked] = assets ?? [];
    return picked && (await toPickedFile(picked, picked.name || NAMELESS));
  } catch (failure) {
    // A second press fails on a phone while the picker is still open for the first.
    if (/picking in progress/i.test(String(failure))) return undefined;
    throw new CannotReadFile();
  }
}

/** A form that holds the file as "file", followed by the fields that are set. */
export function formWith({ part, name }: PickedFile, fields: Record<string, string | undefined> = {}): FormData {
  const form = new FormData();
  form.append('file', part as Blob, name);
  for (const [field, value] of Object.entries(fields)) if (value) form.append(field, value);
  return form;
}
