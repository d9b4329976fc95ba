export { boardKit, type BoardKit } from './boardKit';
export { ChalkCanvas, ChalkStroke } from './ChalkCanvas';
export { ChalkCircle } from './ChalkCircle';
export { ChalkFrame } from './ChalkFrame';
export { ChalkRule } from './ChalkRule';
export { rng, roughCirclePath, roughEllipsePath, roughLinePath, roughRectPath, roughSegmentPath } from './roughPaths';
export { useLayoutSize, type LayoutSize } from './useLayoutSize';
export { useReducedMotion } from './useReducedMotion';
export { useGlide } from './useGlide';
