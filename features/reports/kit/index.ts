/** The kit in which every screen draws its figures. Some of its names also mean other blocks of the design system. */
export { formatChalkDate as formatYMDLong } from '../../../core/dates';
export { Chip } from '../../../ui';
export { Badge, Loading, SectionLabel, StateView, Surface } from '../../../ui/student';
export { BarChart, GrowBarH, GrowBarStack, RateBar, rateFill } from '../../../ui/charts/Bars';
export { DateField, DateRangeField, DateRangeRow } from '../../../ui/pickers/DateRangeField';
export { DonutChart } from '../../../ui/charts/DonutChart';
export { AttendanceLegend } from '../../../ui/charts/Legends';
export { PercentLineChart as LineChart } from '../../../ui/charts/PercentLineChart';
export { KpiRow, MetricCard } from '../../../ui/charts/Metrics';
export * from '../../../ui/charts/palette';
export { ReportScopePicker } from './ReportScopePicker';
export { scopeLabel } from './scope';
export { Reveal, Screen } from './Screen';
export { SectionPicker } from './SectionPicker';
