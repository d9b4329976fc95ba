import type { LinkingOptions, ParamListBase } from '@react-navigation/native';
import { createURL } from 'expo-linking';

/** Links only open the app. The screen depends on the sign-in state. */
export const linking: LinkingOptions<ParamListBase> = {
  enabled: true,
  prefixes: [createURL('/'), 'dorvanta://'],
  getStateFromPath: () => undefined,
  // Params contain names and records, which must not appear in the browser's address bar or history.
  getPathFromState: () => '/',
};
