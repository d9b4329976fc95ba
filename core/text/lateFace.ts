const PAUSE = 5000;

const fonts = () => document.fonts as unknown as Set<FontFace>;

/**
 * A font for browsers that is fetched when something is first drawn in it. A browser asks for a font once: where the
 * line was down at that moment, its signs would stay empty boxes, so it is asked for again until it has come.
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
