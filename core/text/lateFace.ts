const PAUSE = 5000;

const fonts = () => document.fonts as unknown as Set<FontFace>;

/**
 * A web font that the browser loads when it first draws text in it. Browsers don't retry a font that failed to load,
 * and its characters would stay empty boxes, so it is added again until it has loaded.
 */
export function lateFace(family: string, address: string, descriptors?: FontFaceDescriptors) {
  let here = false;
  const waiting = new Set<() => void>();

  const offer = () => {
    const face = new FontFace(family, `url(${address})`, descriptors);
    fonts().add(face);
    face.loaded.then(
      () => {
        here = true;
        waiting.forEach((redraw) => redraw());
      },
      () =>
        setTimeout(() => {
          fonts().delete(face);
          offer();
        }, PAUSE),
    );
  };
  offer();

  return {
    isHere: () => here,
    onArrival(redraw: () => void) {
      waiting.add(redraw);
      return () => void waiting.delete(redraw);
    },
  };
}
