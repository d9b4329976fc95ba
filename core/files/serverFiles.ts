import { API_BASE_URL } from '../http/address';
import { getErrorMessage } from '../http/errors';
import { readSession } from '../session/changes';
import { shownUserId } from '../session/store';
import * as device from './device';
import { CannotShareFile, type FileType, type LocalFile, type Place } from './records';

interface ServerFile {
  /** From the server's address on, with its query. */
  path: string;
  /** What the file is called where it is saved. */
  name: string;
  /** What a browser saves it as, when the name says nothing to people. */
  savedAs?: string;
  /** Of the app's cache. */
  folder?: string;
}

interface SharedFile extends ServerFile {
  type: FileType;
  /** Of the dialog in which the person chooses an app. */
  title: string;
}

/** Fetches a file from the server and offers it to the phone's other apps; a browser saves it. */
export const downloadAndShare = ({ type, title, ...file }: SharedFile) =>
  onceAtATime('share', file, (local) => shareFile(local, { type, title }));

export const sharePdf = (file: Omit<SharedFile, 'type'>) => downloadAndShare({ ...file, type: 'pdf' });

export const printPdf = (file: ServerFile) => onceAtATime('print', file, device.print);

/** Offers a file that is there already. Without an app to take it, this fails with `CannotShareFile`. */
export const shareFile = (file: LocalFile, { type, title }: Pick<SharedFile, 'type' | 'title'>) =>
  device.share(file, type, title);

type Run = { request: string; end: Promise<void> };

/** By where the file is written: a second one there would garble the first. */
const underWay = new Map<string, Run>();

/** Asked for the same again meanwhile, it does it once; another file of that name waits until this one is handed over. */
function onceAtATime(action: string, file: ServerFile, handOver: (file: LocalFile) => Promise<void>): Promise<void> {
  const place = {
    folder: file.folder ?? 'reports',
    name: cleaned(file.name),
    savedAs: cleaned(file.savedAs ?? file.name),
  };
  const key = `${place.folder}/${place.name}`;
  const askerId = shownUserId();
  const request = [action, askerId, file.path].join(' ');
  const former = underWay.get(key);
  if (former?.request === request) return former.end;

  const fetchAndHandOver = async () => {
    if (shownUserId() !== askerId) return;
    const local = await download(file.path, place);
    // One that comes late isn't opened before the eyes of the next person.
    if (shownUserId() === askerId) await handOver(local);
  };
  const end = (former ? former.end.then(fetchAndHandOver, fetchAndHandOver) : fetchAndHandOver()).finally(() => {
    if (underWay.get(key) === run) underWay.delete(key);
  });
  const run = { request, end };
  underWay.set(key, run);
  return end;
}

/** The server names some of the files, receipts by their numbers. */
const cleaned = (name: string) => name.replace(/[\\/\p{Cc}]/gu, '-');

async function download(path: string, place: Place) {
  const { accessToken } = await readSession();
  const headers: Record<string, string> = accessToken ? { Authorization: `Bearer ${accessToken}` } : {};
  return device.download(`${API_BASE_URL}${path}`, headers, place);
}

/** Only a phone without an app for the file has a text of its own. */
export const fileFailureText = (failure: unknown) =>
  failure instanceof CannotShareFile ? failure.message : getErrorMessage(failure);
