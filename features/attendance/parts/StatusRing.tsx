import type { ComponentProps } from 'react';
import { useWindowDimensions } from 'react-native';

import { DonutChart } from '../../../ui/charts/DonutChart';
import type { AttendanceCounts } from '../rules';
import { sharesOf } from '../statuses';

/** Below it the ring of its usual size would leave no room for the statuses' names. */
const ROOMY_WIDTH = 360;

type Props = { counts: AttendanceCounts } & Pick<ComponentProps<typeof DonutChart>, 'centerValue' | 'centerLabel'>;

/** How a roster shares out over the four statuses. */
export function StatusRing({ counts, ...center }: Props) {
  const isNarrow = useWindowDimensions().width < ROOMY_WIDTH;
  return <DonutChart data={sharesOf(counts)} {...(isNarrow && { size: 104, thickness: 13 })} {...center} />;
}
