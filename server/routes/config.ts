/*
 * Serves the app's release to callers, signed in or not, from a field that whoever builds the
 * server must set.
 */
import type { FastifyInstance } from 'fastify';
import type { AppRelease } from '../../features/accounts/records';

declare module 'fastify' {
  interface FastifyInstance {
    release: AppRelease;
  }
}

export function configRoutes(app: FastifyInstance): void {
  app.get('/config', async () => ({ app: app.release }));
}
