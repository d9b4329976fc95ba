/*
 * Keeps the signed-in institute's profile in one shared query, from which the logo's URL is
 * derived too.
 */
import { useQuery } from '@tanstack/react-query';

import { useAuthStore } from '../session/store';
import { fetchTenantProfile } from './api';
import { instituteLogoUrl } from './brand';

export const tenantKeys = { profile: ['tenant', 'profile'] as const };

/** The institute of whoever is signed in. */
export const useTenantProfile = () =>
  useQuery({
    queryKey: tenantKeys.profile,
    queryFn: fetchTenantProfile,
    enabled: useAuthStore((state) => state.user !== null),
    staleTime: 300_000,
    retry: 1,
  });

/**
 * Null while the profile is loading, and also for an institute without a logo.
 */
export const useTenantLogoUrl = () => instituteLogoUrl(useTenantProfile().data?.logoPath);
