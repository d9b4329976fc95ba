import type { FastifyInstance } from 'fastify';

declare module 'fastify' {
  interface FastifyInstance {
    release: AppRelease;
  }
}

/** The installable package of the app that the institute offers; versions are dotted, as in "1.4.2". */
export type AppRelease = {
  latestVersion: string | null;
  minSupportedVersion: string | null;
  downloadUrl: string | null;
};

export function configRoutes(app: FastifyInstance): void {
  app.get('/config', async () => ({ app: app.release }));
}
