/*
 * Looks up an institute's profile, by code before anyone signs in or through the session
 * afterwards.
 */
import type { FastifyInstance } from 'fastify';
import type { Institute } from '../../core/institute/records';
import { requireSignIn } from '../caller';
import { notFound } from '../refusal';

export function instituteRoutes(app: FastifyInstance): void {
  app.get<{ Params: { code: string } }>('/public/tenants/by-code/:code', async (request): Promise<Institute> => {
    const institute = app.state.institutes.find(({ profile }) => profile.code === request.params.code);
    if (!institute) throw notFound('كود المعهد غير صحيح');
    // The public answer leaves out the internal id, which the signed-in route does send.
    const { id, ...shown } = institute.profile;
    return shown;
  });

  app.get('/tenant/profile', async (request) => requireSignIn(request).institute.profile);
}
