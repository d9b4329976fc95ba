import * as Device from 'expo-device';

/** Names this device in the user's list of sessions. */
export function getDeviceInfo(): string {
  const system = `${Device.osName ?? 'Unknown OS'} ${Device.osVersion ?? ''}`.trim();
  return `${Device.modelName ?? 'Unknown device'} (${system})`;
}
