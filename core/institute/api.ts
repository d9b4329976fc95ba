/*
 * Fetches an institute by its code, or the profile of the signed-in one.
 */
import { apiClient } from '../http/client';
import { path } from '../http/path';
import type { Institute, TenantProfile } from './records';

/** Institute codes are compared, sent and kept in this form. */
export const normalizeTenantCode = (code: string) => code.trim().toLowerCase();

/**
 * A typed " AlNoor " is asked for as `alnoor`; `path` then encodes characters such as a slash.
 */
export const fetchInstituteByCode = async (code: string) =>
  (await apiClient.get<Institute>(path`/public/tenants/by-code/${normalizeTenantCode(code)}`)).data;

export const fetchTenantProfile = async () => (await apiClient.get<TenantProfile>('/tenant/profile')).data;
