import { getDocumentAsync } from 'expo-document-picker';

import { taken } from './device';
import { CannotReadFile, MIME_TYPES, type PickedFile } from './records';

const NAMELESS = 'ورقة.pdf';

/**
 * Lets the person choose a PDF; gives nothing when they choose none. The file stays where it is until it is sent. One
 * that can't be read fails with `CannotReadFile`.
 */
export async function pickPdf(): Promise<PickedFile | undefined> {
  try {
    const { assets } = await getDocumentAsync({ type: MIME_TYPES.pdf, copyToCacheDirectory: false, base64: false });
    const [picked] = assets ?? [];
    return picked && (await taken(picked, picked.name || NAMELESS));
  } catch (failure) {
    // Pressed twice, a phone refuses to ask a second time while it still asks.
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
