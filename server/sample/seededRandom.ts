import { rng } from '../../core/rng';

/**
 * Seeded random numbers for one kind of sample data, such as "marks". The seed is made from the name, so that a new
 * kind of data doesn't change the others.
 */
export function seededRandom(kind: string) {
  const seed = [...kind].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 2147483647, 7);
  const draw = rng(seed);
  /** An integer from 0 to `count - 1`. */
  const below = (count: number) => Math.floor(draw() * count);
  return {
    below,
    happens: (share: number) => draw() < share,
    oneOf: <T>(choices: readonly T[]): T => choices[below(choices.length)]!,
  };
}
