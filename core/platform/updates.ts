import Constants, { ExecutionEnvironment } from 'expo-constants';
import * as Updates from 'expo-updates';

/** The part of the over-the-air update service that the app uses. */
export type UpdateService = {
  isAvailable: () => Promise<boolean>;
  download: () => Promise<void>;
  restart: () => Promise<void>;
};

const service: UpdateService = {
  isAvailable: async () => (await Updates.checkForUpdateAsync()).isAvailable,
  async download() {
    await Updates.fetchUpdateAsync();
  },
  restart: () => Updates.reloadAsync(),
};

/** Null where no update can arrive: in development, and in a build that names no address for them. */
export function loadUpdates(): UpdateService | null {
  const isPreviewApp = Constants.executionEnvironment === ExecutionEnvironment.StoreClient;
  return Updates.isEnabled && !isPreviewApp && Constants.expoConfig?.updates?.url ? service : null;
}
