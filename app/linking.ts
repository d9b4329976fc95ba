import type { LinkingOptions, ParamListBase } from '@react-navigation/native';
import { createURL } from 'expo-linking';

/** A link only brings the app to the front, on whatever screen the sign-in state selects. */
export const linking: LinkingOptions<ParamListBase> = {
  enabled: true,
  prefixes: [createURL('/'), 'dorvanta://'],
  getStateFromPath: () => undefined,
  // A screen's parameters are people's names and records: none of them may stand in the browser's address or history.
  getPathFromState: () => '/',
};
