import { StatusBar } from 'expo-status-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { Fragment, type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import { AppState, useColorScheme } from 'react-native';

import { useTenantProfile } from '../core/institute/queries';
import { useInstituteStore } from '../core/institute/store';
import { useAuthStore } from '../core/session/store';
import { useHasUnsavedForm } from '../core/unsavedForms';
import { applyTheme, paletteFromBrand, theme, type ThemeMode } from '../core/theme/engine';
import { useThemeModeStore } from '../core/theme/lookStore';
import { brandColorInForce } from './brandColor';

/** Applies the brand colour and the light or dark mode to everything below it. */
export function BrandThemeGate({ children }: { children: ReactNode }) {
  const brandColor = useActiveBrandColor();
  const mode = useActiveMode();
  // Applied during render, not in an effect, so that the children already read the new colours.
  const themeKey = applyTheme({ palette: paletteFromBrand(brandColor), mode });

  const { bg } = theme();
  useEffect(() => {
    setBackgroundColorAsync(bg).catch(() => undefined);
  }, [bg]);

  return (
    <>
      <StatusBar style={mode === 'dark' ? 'light' : 'dark'} />
      <Fragment key={themeKey}>{children}</Fragment>
    </>
  );
}

function useActiveMode(): ThemeMode {
  const preference = useThemeModeStore((state) => state.preference);
  const deviceLook = useColorScheme();
  const hasUnsavedForm = useHasUnsavedForm();
  const isInFront = useSyncExternalStore(watchAppState, () => AppState.currentState === 'active');
  const [look, setLook] = useState(deviceLook);
  // Many phones switch to dark mode in the evening. That remounts all screens and would lose unsaved forms, so it waits
  // until there are none. An iPhone also switches back and forth when the app is left, to take its picture in both.
  if (look !== deviceLook && isInFront && !hasUnsavedForm) setLook(deviceLook);
  if (preference !== 'system') return preference;
  return look === 'light' ? 'light' : 'dark';
}

function watchAppState(tell: () => void) {
  const watch = AppState.addEventListener('change', tell);
  return () => watch.remove();
}

function useActiveBrandColor() {
  const { user, addingAccount, accounts, activeAccountId } = useAuthStore();
  const { institute, browsingCode, brandCache, rememberBrand } = useInstituteStore();
  const { data: profile } = useTenantProfile();

  useEffect(() => {
    if (profile) void rememberBrand(profile.id, profile.brandColor).catch(() => undefined);
  }, [profile, rememberBrand]);

  return brandColorInForce({
    signedIn: user !== null && !addingAccount,
    profile,
    account: accounts.find((account) => account.userId === activeAccountId),
    institute,
    browsingCode,
    brandCache,
  });
}
