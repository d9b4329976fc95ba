/** What the public look-up by code returns, before signing in. */
export type Institute = {
  code: string;
  name: string;
  logoPath: string | null;
  /** "#rrggbb", or null for the default palette. */
  brandColor: string | null;
};

/** The signed-in institute; its id is the `tid` claim of the access tokens. */
export type TenantProfile = Institute & { id: string };
