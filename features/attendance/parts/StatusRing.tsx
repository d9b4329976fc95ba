import type { ComponentProps } from 'react';

import { useIsNarrow } from '../../../core/useIsNarrow';
import { DonutChart } from '../../../ui/charts/DonutChart';
import type { AttendanceCounts } from '../rules';
import { sharesOf } from '../statuses';

type Props = { counts: AttendanceCounts } & Pick<ComponentProps<typeof DonutChart>, 'centerValue' | 'centerLabel'>;

/** A donut chart of the statuses in a roster. */
export function StatusRing({ counts, ...center }: Props) {
  // There a ring of the usual size would leave no room for the labels.
  const isNarrow = useIsNarrow();
  return <DonutChart data={sharesOf(counts)} {...(isNarrow && { size: 104, thickness: 13 })} {...center} />;
}
