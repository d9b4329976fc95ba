const NAME = 'dorvanta_session';

const channel = globalThis.BroadcastChannel && new BroadcastChannel(NAME);

/** A page without encryption has no locks, and shares no storage that would need them. */
export const whileOthersWait = async <T>(change: () => Promise<T>): Promise<T> =>
  globalThis.isSecureContext && navigator.locks ? navigator.locks.request(NAME, change) : change();

export const tellOtherPages = () => channel?.postMessage(null);

export function onToldByOtherPage(listener: () => void) {
  if (channel) channel.onmessage = listener;
}

export function startAnew() {
  // The next person isn't asked about what the former one has typed.
  addEventListener('beforeunload', (event) => event.stopImmediatePropagation(), true);
  location.reload();
}
