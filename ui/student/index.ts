/**
 * The kit of the screens about one student or guardian. Many of its names are also offered by the public header, where
 * they mean other components.
 */
export { todayDayIndex as todayDow } from '../../core/weekdays';
export { ATTENDANCE_STATUS_META, scoreColor, subjectColor } from './colorOf';
export { dayName, formatDate, formatRange, hhmm } from './dates';
export { Badge, DateBlock, MeterBar } from './Marks';
export { Screen } from './Screen';
export { Loading, StateView } from './StateView';
export { QuickAction, StatTile, Surface } from './Surface';
export { Chevron, InfoRow, SectionLabel } from './texts';
export { colors, radius, shadow, spacing, typography } from './tokens';
