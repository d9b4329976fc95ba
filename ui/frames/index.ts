export { Aurora } from './Aurora';
export { BoardFrame } from './BoardFrame';
export { BoardSection } from './BoardSection';
export { ChalkIndex, type IndexChapter, type IndexEntry } from './ChalkIndex';
export { TimelineRow } from './TimelineRow';
