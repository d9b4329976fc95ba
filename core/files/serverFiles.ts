import { API_BASE_URL } from '../http/address';
import { getErrorMessage } from '../http/errors';
import { readSession } from '../session/changes';
import { shownUserId } from '../session/store';
import * as device from './device';
import { CannotShareFile, type FileType, type LocalFile, type Place } from './records';

interface ServerFile {
  /** Relative to the server's address, with the query. */
  path: string;
  /** What the file is called where it is saved. */
  name: string;
  /** The name for a browser's download folder, when `name` means nothing to people. */
  savedAs?: string;
  /** In the app's cache. */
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

/** Offers a file on the device to other apps. Fails with `CannotShareFile` when there is none to take it. */
export const shareFile = (file: LocalFile, { type, title }: Pick<SharedFile, 'type' | 'title'>) =>
  device.share(file, type, title);

type Run = { request: string; end: Promise<void> };

/** By the path that the file is written to: two downloads to the same path would corrupt it. */
const underWay = new Map<string, Run>();

/** The same request again joins the one under way. Another request for a file of that name waits for its end. */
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

  const isAskerHere = () => shownUserId() === askerId;
  // Another person may have signed in meanwhile, and mustn't see the file, nor be told that it didn't come.
  const fetchAndHandOver = async () => {
    if (!isAskerHere()) return;
    try {
      const local = await download(file.path, place);
      if (isAskerHere()) await handOver(local);
    } catch (failure) {
      if (isAskerHere()) throw failure;
    }
  };
  const end = (former ? former.end.then(fetchAndHandOver, fetchAndHandOver) : fetchAndHandOver()).finally(() => {
    if (underWay.get(key) === run) underWay.delete(key);
  });
  const run = { request, end };
  underWay.set(key, run);
  return end;
}

/** Some names come from the server, such as receipt numbers, and may hold slashes. */
const cleaned = (name: string) => name.replace(/[\\/\p{Cc}]/gu, '-');

async function download(path: string, place: Place) {
  const { accessToken } = await readSession();
  const headers: Record<string, string> = accessToken ? { Authorization: `Bearer ${accessToken}` } : {};
  return device.download(`${API_BASE_URL}${path}`, headers, place);
}

export const fileFailureText = (failure: unknown) =>
  failure instanceof CannotShareFile ? failure.message : getErrorMessage(failure);
