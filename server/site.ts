import { readFileSync } from 'node:fs';
import path from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { API_BASE_PATH } from './app';

/** Files with a content hash in their name never change, so browsers may cache them forever. */
const cacheControlOf = (file: string) =>
  /[-.][0-9a-f]{8,32}\.\w+$/.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache';

/**
 * Serves the built app (the first folder) and other built pages. The app gets the server's own address as its API
 * address.
 */
export async function addSite(app: FastifyInstance, folders: string[]): Promise<void> {
  const page = readFileSync(path.join(folders[0]!, 'index.html'), 'utf8').replace(
    '<head>',
    `<head><script>globalThis.__DORVANTA_API_URL__ = location.origin + '${API_BASE_PATH}'</script>`,
  );
  app.get('/', (_request, reply) => reply.type('text/html').header('Cache-Control', 'no-cache').send(page));
  const root = folders.map((folder) => path.resolve(folder));
  // Only existing files get a route, so that unknown API paths still get the API's own 404.
  await app.register(fastifyStatic, {
    root,
    wildcard: false,
    index: false,
    decorateReply: false,
    cacheControl: false,
    setHeaders: (reply, file) => void reply.setHeader('Cache-Control', cacheControlOf(file)),
  });
}
