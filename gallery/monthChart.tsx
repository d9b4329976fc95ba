import { useState } from 'react';

import { theme } from '../core/theme/engine';
import { DButton, LineChart } from '../ui';

const DAYS = Array.from({ length: 30 }, (_, day) => day);

/** Renders the chart only on request, so that its rendering time can be measured alone. */
export default function MonthChartPage() {
  const [drawn, setDrawn] = useState(false);
  if (!drawn) return <DButton label="ارسم الشهر" onPress={() => setDrawn(true)} testID="draw" />;
  return (
    <LineChart
      labels={DAYS.map((day) => (day % 5 === 0 ? `${day + 1}` : ''))}
      series={[{ values: DAYS.map((day) => 55 + 35 * Math.sin(day / 3)), color: theme().success }]}
    />
  );
}
