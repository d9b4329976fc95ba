const NAME = 'dorvanta_session';

const channel = globalThis.BroadcastChannel && new BroadcastChannel(NAME);

/** Outside secure contexts there are no Web Locks, nor any need: each tab keeps its values in its own memory. */
export const withSessionLock = async <T>(change: () => Promise<T>): Promise<T> =>
  globalThis.isSecureContext && navigator.locks ? navigator.locks.request(NAME, change) : change();

export const notifyOtherTabs = () => channel?.postMessage(null);

export function onOtherTabChange(listener: () => void) {
  if (channel) channel.onmessage = listener;
}

export function reloadPage() {
  // Suppresses the prompt about unsaved changes: they belong to the previous user.
  addEventListener('beforeunload', (event) => event.stopImmediatePropagation(), true);
  location.reload();
}
