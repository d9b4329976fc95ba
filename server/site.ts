import { readFileSync } from 'node:fs';
import path from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { API_BASE_PATH } from './app';

/** Serves the built app (first folder) and other built pages; the app is told to call the address it came from. */
export async function addSite(app: FastifyInstance, folders: string[]): Promise<void> {
  const page = readFileSync(path.join(folders[0]!, 'index.html'), 'utf8').replace(
    '<head>',
    `<head><script>globalThis.__DORVANTA_API_URL__ = location.origin + '${API_BASE_PATH}'</script>`,
  );
  app.get('/', (_request, reply) => reply.type('text/html').send(page));
  const root = folders.map((folder) => path.resolve(folder));
  // Only files that exist get a route, so that a wrong address under the institute server is still answered by it.
  await app.register(fastifyStatic, { root, wildcard: false, index: false, decorateReply: false });
}
