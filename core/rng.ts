/** Draws of the Park–Miller minimal standard generator: the same seed gives the same numbers on every device. */
export function rng(seed: number): () => number {
  let state = Math.abs(Math.floor(seed)) % 2147483647 || 1;
  return () => {
    state = (state * 16807) % 2147483647;
    return (state - 1) / 2147483646;
  };
}
