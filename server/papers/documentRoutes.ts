import type { Api } from '../api';

/** What the archivist shares with students beside the answer keys. */
export function documentRoutes(_api: Api): void {}
