import { readFileSync } from 'node:fs';
import path from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { API_BASE_PATH } from './app';

/** A file whose name holds a hash of its content never changes; a browser needn't ask for it again. */
const cacheControlOf = (file: string) =>
  /[-.][0-9a-f]{8,32}\.\w+$/.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache';

/** Serves the built app (first folder) and other built pages; the app is told to call the address it came from. */
export async function addSite(app: FastifyInstance, folders: string[]): Promise<void> {
  const page = readFileSync(path.join(folders[0]!, 'index.html'), 'utf8').replace(
    '<head>',
    `<head><script>globalThis.__DORVANTA_API_URL__ = location.origin + '${API_BASE_PATH}'</script>`,
  );
  app.get('/', (_request, reply) => reply.type('text/html').header('Cache-Control', 'no-cache').send(page));
  const root = folders.map((folder) => path.resolve(folder));
  // Only files that exist get a route, so that a wrong address under the institute server is still answered by it.
  await app.register(fastifyStatic, {
    root,
    wildcard: false,
    index: false,
    decorateReply: false,
    cacheControl: false,
    setHeaders: (reply, file) => void reply.setHeader('Cache-Control', cacheControlOf(file)),
  });
}
