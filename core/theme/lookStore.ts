/*
 * Keeps the user's choice of look in memory for components and in secure storage for the next
 * start.
 */
import { create } from 'zustand';

import { getItem, setItem } from '../storage/secureStorage';
import type { ThemeMode } from './looks';

export type ThemeModePreference = ThemeMode | 'system';

type LookStore = {
  preference: ThemeModePreference;
  /** False until the stored choice has been read. */
  hydrated: boolean;
  hydrate: () => Promise<void>;
  setPreference: (preference: ThemeModePreference) => Promise<void>;
};

const STORAGE_KEY = 'dorvanta_theme_mode';

const isPreference = (value: unknown): value is ThemeModePreference =>
  value === 'light' || value === 'dark' || value === 'system';

export const useThemeModeStore = create<LookStore>((set, get) => ({
  preference: 'system',
  hydrated: false,

  hydrate: async () => {
    if (get().hydrated) return;
    // A failed read counts as nothing stored, so `hydrated` still turns true, with 'system' as the
    // choice.
    const stored = await getItem(STORAGE_KEY).catch(() => null);
    set({ preference: isPreference(stored) ? stored : 'system', hydrated: true });
  },

  setPreference: async (preference) => {
    // The choice applies before it is written; if writing fails, it lasts until the app closes.
    set({ preference });
    await setItem(STORAGE_KEY, preference).catch(() => undefined);
  },
}));
