/*
 * Answers what the app needs to know about an institute and about its own release. The lookup by
 * code works before sign-in and reads just the profile, leaving the institute's data to be
 * prepared once the reply is out.
 */
import type { Institute } from '../../core/institute/records';
import type { AppRelease } from '../../features/accounts/records';
import type { Api } from '../api';
import { everyone } from '../caller';
import { notFound } from '../refusal';

export function instituteRoutes(api: Api): void {
  api.get('/public/tenants/by-code/:code', { for: 'anyone' }, (_caller, { code, reply }): Institute => {
    const { institutes } = api.state;
    const profile = institutes.profileOf(code);
    // Thrown before the listener below is added, so an unknown code prepares nothing.
    if (!profile) throw notFound('كود المعهد غير صحيح');
    // Generating a large school's sample data takes a moment, so it starts while the person types the password.
    reply.raw.once('finish', () => institutes.byCode(code));
    return profile;
  });

  api.get('/tenant/profile', { for: everyone, beforeNewPassword: true }, ({ institute }) => institute.profile);

  api.get('/config', { for: 'anyone' }, (): { app: AppRelease } => ({
    app: { latestVersion: null, minSupportedVersion: null, downloadUrl: null },
  }));
}
