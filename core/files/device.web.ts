import type { DocumentPickerAsset } from 'expo-document-picker';

import { transfer } from '../http/transfer';
import { useAuthStore } from '../session/store';
import { type FileType, type LocalFile, MIME_TYPES, type PickedFile, type Place } from './records';

/** How long the object URL stays valid, so that the browser can finish saving a large file. */
const SAVED_AFTER_MS = 60_000;

export async function download(
  address: string,
  headers: Record<string, string>,
  { savedAs }: Place,
): Promise<LocalFile> {
  const file = await transfer(async (signal, onProgress) => {
    const response = await fetch(address, { headers, signal });
    if (!response.ok) throw new Error(`The server answered ${response.status}`);
    const reader = response.body!.getReader();
    const parts: BlobPart[] = [];
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      parts.push(part.value);
      onProgress();
    }
    return new Blob(parts, { type: response.headers.get('Content-Type') ?? '' });
  });
  return { uri: URL.createObjectURL(file), name: savedAs };
}

export async function toPickedFile({ uri, file }: DocumentPickerAsset, name: string): Promise<PickedFile> {
  URL.revokeObjectURL(uri);
  await file!.slice(0, 1).arrayBuffer();
  return { name, size: file!.size, part: file! };
}

/** A browser has no other apps to offer the file to: it saves it. */
export async function share({ uri, name }: LocalFile, type: FileType, _title: string) {
  const link = document.createElement('a');
  Object.assign(link, { href: uri, download: name, type: MIME_TYPES[type] });
  link.click();
  setTimeout(() => URL.revokeObjectURL(uri), SAVED_AFTER_MS);
}

let printed: HTMLIFrameElement | undefined;

function forgetPrinted() {
  if (printed) URL.revokeObjectURL(printed.src);
  printed?.remove();
  printed = undefined;
}

useAuthStore.subscribe(({ user }, former) => {
  if (user?.id !== former.user?.id) forgetPrinted();
});

/**
 * Prints from an invisible iframe. No browser tells when it has finished, and without the frame it would print an empty
 * page, so the frame stays until the next print or until the signed-in person changes.
 */
export async function print({ uri }: LocalFile) {
  forgetPrinted();
  const frame = (printed = document.createElement('iframe'));
  // Some browsers print only what they have rendered, so the frame is tiny instead of hidden.
  frame.style.cssText = 'position: fixed; top: 0; width: 1px; height: 1px; border: 0; opacity: 0; pointer-events: none';
  frame.ariaHidden = 'true';
  frame.src = uri;
  await new Promise((loaded) => {
    frame.onload = loaded;
    document.body.append(frame);
  });
  frame.contentWindow?.print();
}

export const printDocument = (html: string) =>
  print({ uri: URL.createObjectURL(new Blob([html], { type: 'text/html' })), name: '' });

/** A browser makes a PDF in its print dialog, and only there. */
export const shareDocument = (html: string, _title: string) => printDocument(html);
