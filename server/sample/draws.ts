import { rng } from '../../core/rng';

/**
 * Chance for the samples of one kind, such as "marks". Each kind draws from a seed of its own, made of its name, so
 * that a new kind changes nothing that was there.
 */
export function drawsFor(kind: string) {
  const seed = [...kind].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 2147483647, 7);
  const draw = rng(seed);
  /** From 0 to one less than `count`. */
  const below = (count: number) => Math.floor(draw() * count);
  return {
    below,
    happens: (share: number) => draw() < share,
    oneOf: <T>(choices: readonly T[]): T => choices[below(choices.length)]!,
  };
}
