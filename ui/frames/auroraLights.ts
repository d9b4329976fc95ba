/** Centres and radii in hundredths of the layer's width and height. */
export const GLOWS = [
  { slot: 'aurora1', cx: 90, cy: 0, rx: 60, ry: 40 },
  { slot: 'aurora2', cx: 0, cy: 32, rx: 55, ry: 35 },
  { slot: 'aurora3', cx: 80, cy: 100, rx: 70, ry: 40 },
] as const;

/** How far from the centre of a glow nothing of it is left. */
export const FADED = 0.7;

/** Two streaks of light across a marker board's glossy face. */
export const GLOSS = [
  { at: 0.18, opacity: 0 },
  { at: 0.3, opacity: 0.75 },
  { at: 0.36, opacity: 0 },
  { at: 0.44, opacity: 0.45 },
  { at: 0.48, opacity: 0 },
];
