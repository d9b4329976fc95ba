import type { BulkDeleteReport } from '../features/accounts/records';
import type { Institute, Removable, Removed } from './institute';
import { conflict, Refusal } from './refusal';

/** Deletes a record's dependent records in all features. Throws if one of them needs the record. */
export function removeWith<Kind extends keyof Removable>(
  institute: Institute,
  kind: Kind,
  removed: Removable[Kind],
): Removed {
  const { features } = institute;
  const [reason] = features.map(({ preventsRemoval }) => preventsRemoval?.[kind]?.(institute, removed)).filter(Boolean);
  if (reason) throw conflict(reason);
  return Object.assign({}, ...features.map(({ removes }) => removes?.[kind]?.(institute, removed)));
}

/** Deletes several records. Continues after an error, and reports all results. */
export function removeEach(ids: string[], remove: (id: string) => Removed): BulkDeleteReport {
  const report: BulkDeleteReport = { succeededCount: 0, failedCount: 0, failed: [], totals: {} };
  for (const id of new Set(ids)) {
    try {
      for (const [kind, count] of Object.entries(remove(id))) report.totals[kind] = (report.totals[kind] ?? 0) + count;
      report.succeededCount += 1;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      report.failedCount += 1;
      report.failed.push({ reason: error.message });
    }
  }
  return report;
}
