import axios from 'axios';

const fileSystem = jest.requireActual<typeof import('expo-file-system')>('expo-file-system');

export const { Directory, File, FileMode, Paths } = fileSystem;

/** Really fetches, as Android does it: straight into the target, where a line that breaks leaves the first part. */
async function download(url: string, target: unknown, headers?: Record<string, string>) {
  if (!(target instanceof File)) throw new Error('Name the file');
  const { data } = await axios.get<AsyncIterable<Uint8Array>>(url, { headers, responseType: 'stream' });
  target.create({ overwrite: true });
  for await (const part of data) target.write(part, { append: true });
  return target;
}

File.createDownloadTask = (url, target, options) =>
  ({ downloadAsync: () => download(url, target, options?.headers) }) as ReturnType<typeof File.createDownloadTask>;
