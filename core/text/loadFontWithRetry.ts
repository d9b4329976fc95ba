const RETRY_DELAY = 5000;

const fonts = () => document.fonts as unknown as Set<FontFace>;

/**
 * Adds a web font, which the browser loads when it first draws text in it. Browsers don't retry a font that failed to
 * load, and its characters would stay empty boxes, so this adds it again until it has loaded.
 */
export function loadFontWithRetry(family: string, address: string, descriptors?: FontFaceDescriptors) {
  let isLoaded = false;
  const listeners = new Set<() => void>();

  const load = () => {
    const face = new FontFace(family, `url(${address})`, descriptors);
    fonts().add(face);
    face.loaded.then(
      () => {
        isLoaded = true;
        listeners.forEach((listener) => listener());
      },
      () =>
        setTimeout(() => {
          fonts().delete(face);
          load();
        }, RETRY_DELAY),
    );
  };
  load();

  return {
    isLoaded: () => isLoaded,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}
