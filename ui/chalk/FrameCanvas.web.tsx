/** Browsers keep no bitmap of a drawing, so that a single one is the fastest. */
export { ChalkCanvas as FrameCanvas } from './ChalkCanvas';
