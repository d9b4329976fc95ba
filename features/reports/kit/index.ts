/** The kit in which every screen draws its figures. Some of its names also mean other blocks of the design system. */
export { formatChalkDate as formatYMDLong } from '../../../core/dates';
export { Chip } from '../../../ui';
export { Badge, Loading, SectionLabel, StateView, Surface } from '../../../ui/student';
export { BarChart, GrowBarH, GrowBarStack, RateBar, rateFill } from './Bars';
export { DateField, DateRangeField, DateRangeRow } from './DateRangeField';
export { DonutChart } from './DonutChart';
export { AttendanceLegend } from './Legends';
export { LineChart } from './LineChart';
export { KpiRow, MetricCard } from './Metrics';
export * from './palette';
export { ReportScopePicker } from './ReportScopePicker';
export { scopeLabel } from './scope';
export { Reveal, Screen } from './Screen';
export { SectionPicker } from './SectionPicker';
