export { EndlessList } from './EndlessList';
export { Loaded } from './Loaded';
export { LongList } from './LongList';
export { RecordList } from './RecordList';
export type { OwnAction } from './rowActions';
