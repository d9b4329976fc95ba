import axios from 'axios';

const fileSystem = jest.requireActual<typeof import('expo-file-system')>('expo-file-system');

export const { Directory, File, FileMode, Paths } = fileSystem;

/** Really fetches, as Android does it: straight into the target, where a line that breaks leaves the first part. */
File.downloadFileAsync = async (url, target, options) => {
  if (!(target instanceof File)) throw new Error('Name the file');
  const { headers, idempotent } = options ?? {};
  const { data } = await axios.get<AsyncIterable<Uint8Array>>(url, { headers, responseType: 'stream' });
  if (target.exists && !idempotent) throw new Error('The file exists');
  target.create({ overwrite: true });
  for await (const part of data) target.write(part, { append: true });
  return target;
};
