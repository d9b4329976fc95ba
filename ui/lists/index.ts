export { EndlessList } from './EndlessList';
export { Loaded, NotRefreshed } from './Loaded';
export { LongList, type LongListHandle } from './LongList';
export { allOf, type Reading, withoutStaleData } from './reading';
export { RecordList } from './RecordList';
export type { OwnAction } from './rowActions';
export { usePager } from './usePager';
