import type { ComponentProps } from 'react';
import { useWindowDimensions } from 'react-native';

import { DonutChart } from '../../../ui/charts/DonutChart';
import type { AttendanceCounts } from '../rules';
import { sharesOf } from '../statuses';

/** On narrower screens, a ring of the usual size would leave no room for the labels. */
const ROOMY_WIDTH = 360;

type Props = { counts: AttendanceCounts } & Pick<ComponentProps<typeof DonutChart>, 'centerValue' | 'centerLabel'>;

/** A donut chart of the statuses in a roster. */
export function StatusRing({ counts, ...center }: Props) {
  const isNarrow = useWindowDimensions().width < ROOMY_WIDTH;
  return <DonutChart data={sharesOf(counts)} {...(isNarrow && { size: 104, thickness: 13 })} {...center} />;
}
