import type { Institute } from '../../core/institute/records';
import type { AppRelease } from '../../features/accounts/records';
import type { Api } from '../api';
import { everyone } from '../caller';
import { notFound } from '../refusal';

export function instituteRoutes(api: Api): void {
  api.get('/public/tenants/by-code/:code', { for: 'anyone' }, (_caller, { code }): Institute => {
    const institute = api.state.institutes.byCode(code);
    if (!institute) throw notFound('كود المعهد غير صحيح');
    const { id, ...shown } = institute.profile;
    return shown;
  });

  api.get('/tenant/profile', { for: everyone, beforeNewPassword: true }, ({ institute }) => institute.profile);

  api.get('/config', { for: 'anyone' }, (): { app: AppRelease } => ({
    app: { latestVersion: null, minSupportedVersion: null, downloadUrl: null },
  }));
}
