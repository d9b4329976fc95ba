/*
 * Joins a device's reconciliation query with its first links and derives the rows of one group,
 * cut to a short preview until expanded. The state is only the user's choice and the expanded
 * flag; everything else is recomputed from the queries.
 */
import { useMemo, useState } from 'react';

import { buildReconRows, namesByPin, type ReconGroup, urgentGroup } from '../../comparison';
import { useFirstLinks, useReconciliation } from '../../queries';

const PREVIEW_COUNT = 6;

/** The latest comparison of a device, with the selected group. */
export function useComparison(deviceId: string) {
  const query = useReconciliation(deviceId);
  const { data: links } = useFirstLinks(deviceId);
  const [chosen, setChosen] = useState<ReconGroup>();
  const [isExpanded, setExpanded] = useState(false);

  const report = query.data;
  // Until the user chooses, the group follows the report and may change when new data arrives.
  const group = chosen ?? urgentGroup(report);
  const names = useMemo(() => namesByPin(links?.data), [links]);
  const rows = useMemo(() => buildReconRows(report, group, names), [report, group, names]);
  return {
    query,
    group,
    // Collapses too, so a new group starts from its preview: 7 rows show 6 and can expand, 6
    // can't.
    choose: (next: ReconGroup) => {
      setChosen(next);
      setExpanded(false);
    },
    rowCount: rows.length,
    shownRows: isExpanded ? rows : rows.slice(0, PREVIEW_COUNT),
    canExpand: rows.length > PREVIEW_COUNT,
    isExpanded,
    toggle: () => setExpanded(!isExpanded),
  };
}

export type Comparison = ReturnType<typeof useComparison>;
