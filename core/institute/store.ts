import { create } from 'zustand';

import { deleteItem, getItem, setItem } from '../storage/secureStorage';
import type { Institute } from './records';

const INSTITUTE_KEY = 'dorvanta_institute';
const BRAND_CACHE_KEY = 'dorvanta_brand_cache';

/** Colours by tenant id; null says that the institute has none. */
type BrandCache = Record<string, string | null>;

type InstituteStore = {
  /** The one chosen for signing in. */
  institute: Institute | null;
  /** False until the stored choices have been read. */
  hydrated: boolean;
  brandCache: BrandCache;
  /** True while another institute is being chosen. */
  browsingCode: boolean;
  setBrowsingCode: (browsingCode: boolean) => void;
  hydrate: () => Promise<void>;
  rememberBrand: (tenantId: string, color: string | null) => Promise<void>;
  select: (institute: Institute) => Promise<void>;
  clear: () => Promise<void>;
};

export const useInstituteStore = create<InstituteStore>()((set, get) => ({
  institute: null,
  hydrated: false,
  brandCache: {},
  browsingCode: false,

  setBrowsingCode: (browsingCode) => set({ browsingCode }),

  async hydrate() {
    if (get().hydrated) return;
    const institute = await readStored<Institute>(INSTITUTE_KEY);
    const brandCache = await readStored<BrandCache>(BRAND_CACHE_KEY);
    if (get().hydrated) return;
    set({ institute: institute?.code ? institute : null, brandCache: brandCache ?? {}, hydrated: true });
  },

  async rememberBrand(tenantId, color) {
    if (get().brandCache[tenantId] === color) return;
    const brandCache = { ...get().brandCache, [tenantId]: color };
    set({ brandCache });
    // A failed write does no harm: the server sends the colour again.
    await setItem(BRAND_CACHE_KEY, JSON.stringify(brandCache)).catch(() => undefined);
  },

  async select(institute) {
    set({ institute, hydrated: true, browsingCode: false });
    await setItem(INSTITUTE_KEY, JSON.stringify(institute));
  },

  async clear() {
    set({ institute: null, hydrated: true });
    await deleteItem(INSTITUTE_KEY);
  },
}));

async function readStored<T extends object>(key: string): Promise<T | null> {
  try {
    const stored: unknown = JSON.parse((await getItem(key)) ?? 'null');
    return typeof stored === 'object' && !Array.isArray(stored) ? (stored as T | null) : null;
  } catch {
    return null;
  }
}
