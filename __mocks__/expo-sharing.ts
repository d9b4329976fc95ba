/** Stands in for the phone's other apps: what they were offered, and whether there are any. */
export const otherApps = { exist: true, offered: [] as { uri: string; mimeType: string; dialogTitle: string }[] };

export const isAvailableAsync = async () => otherApps.exist;

export const shareAsync = async (uri: string, options: { mimeType: string; dialogTitle: string }) =>
  void otherApps.offered.push({ uri, ...options });
