import * as Device from 'expo-device';

/** How a person finds this device in the list of their sessions. */
export function getDeviceInfo(): string {
  const system = `${Device.osName ?? 'Unknown OS'} ${Device.osVersion ?? ''}`.trim();
  return `${Device.modelName ?? 'Unknown device'} (${system})`;
}
