/*
 * Finds out whether the app is outdated, in two independent ways that useAppUpdate merges into one
 * object. The scripts are checked when the hook mounts and whenever the app returns to the
 * foreground, and the progress moves through the states of OtaState. For the package, the
 * installed version is compared with those in the app config, which also brings the download
 * address.
 */
import { useQuery } from '@tanstack/react-query';
import Constants from 'expo-constants';
import { useCallback, useEffect, useState } from 'react';
import { AppState, Linking } from 'react-native';

import { loadUpdates } from '../../core/platform/updates';
import { fetchAppConfig } from './api';
import { isOlderThan } from './versions';

/**
 * Null if the config names no version. isOlderThan then answers false, so no new package is
 * announced or required.
 */
export const INSTALLED_VERSION = Constants.expoConfig?.version ?? null;

export const configKeys = { features: ['config', 'features'] };

/**
 * The answer counts as fresh for 300,000 ms, five minutes. Components that mount within that time
 * share it through the common key instead of asking again.
 */
export const useFeatureFlags = () =>
  useQuery({ queryKey: configKeys.features, queryFn: fetchAppConfig, staleTime: 300_000, retry: 1 });

/** Updates over the air, which replace only the scripts, and new packages, which have to be installed. */
export const useAppUpdate = () => ({ installedVersion: INSTALLED_VERSION, ...useOverTheAir(), ...usePackage() });

type OtaState = 'idle' | 'checking' | 'available' | 'upToDate' | 'downloading' | 'error';

type OtaProgress = { otaState: OtaState; lastCheckedAt: Date | null; errorMessage: string | null };

const NOTHING_DONE: OtaProgress = { otaState: 'idle', lastCheckedAt: null, errorMessage: null };

function useOverTheAir() {
  // Runs on every render and has to return the same object each time. A new one would renew
  // checkForOta, and the effect below would check again after every step.
  const updates = loadUpdates();
  const [progress, setProgress] = useState(NOTHING_DONE);
  // Clears the last error unless the step brings one, and keeps the rest: after a failed check,
  // lastCheckedAt still holds the time of the last successful one. The empty dependency list keeps
  // the function the same between renders, which checkForOta relies on.
  const advance = useCallback(
    (step: Partial<OtaProgress>) => setProgress((last) => ({ ...last, errorMessage: null, ...step })),
    [],
  );
  // The error's own message goes first. The fallback serves for thrown values that aren't an Error
  // and for empty messages.
  const fail = useCallback(
    (error: unknown, fallback: string) =>
      advance({ otaState: 'error', errorMessage: (error instanceof Error && error.message) || fallback }),
    [advance],
  );

  const checkForOta = useCallback(async () => {
    // Without support for updates there is nothing to ask, so the state is upToDate while
    // lastCheckedAt stays as it was.
    if (!updates) return setProgress((last) => ({ ...last, otaState: 'upToDate' }));
    advance({ otaState: 'checking' });
    try {
      const isAvailable = await updates.isAvailable();
      advance({ otaState: isAvailable ? 'available' : 'upToDate', lastCheckedAt: new Date() });
    } catch (error) {
      fail(error, 'تعذّر الفحص');
    }
  }, [updates, advance, fail]);

  // One catch covers both steps, so a failed restart ends in the error state just like a failed
  // download.
  const downloadAndRestart = async () => {
    if (!updates) return;
    advance({ otaState: 'downloading' });
    try {
      await updates.download();
      await updates.restart();
    } catch (error) {
      fail(error, 'تعذّر تنزيل التحديث');
    }
  };

  useEffect(() => {
    if (!updates) return;
    void checkForOta();
    const foreground = AppState.addEventListener('change', (state) => state === 'active' && void checkForOta());
    return () => foreground.remove();
  }, [updates, checkForOta]);

  return {
    ...progress,
    otaSupported: !!updates,
    otaUpdateAvailable: progress.otaState === 'available',
    checkForOta,
    downloadAndRestart,
  };
}

/** The address comes from the server. With another scheme, it could open something other than a download. */
const isWebAddress = (address: string) => /^https?:\/\//i.test(address);

function usePackage() {
  const release = useFeatureFlags().data?.app;
  const address = release?.downloadUrl;
  // An address that is missing or has another scheme becomes null, and openDownloadPage then does
  // nothing.
  const downloadUrl = address && isWebAddress(address) ? address : null;
  return {
    apkUpdateAvailable: isOlderThan(INSTALLED_VERSION, release?.latestVersion),
    apkUpdateRequired: isOlderThan(INSTALLED_VERSION, release?.minSupportedVersion),
    latestApkVersion: release?.latestVersion ?? null,
    downloadUrl,
    openDownloadPage: () => void (downloadUrl && Linking.openURL(downloadUrl).catch(() => undefined)),
  };
}
