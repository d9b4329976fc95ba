/** The components of the reports. Some have the same name as another component of `ui`. */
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
