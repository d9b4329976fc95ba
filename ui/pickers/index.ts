export { ChalkDateField } from './ChalkDateField';
export { ChalkTimeField } from './ChalkTimeField';
export { ChoiceTag } from './ChoiceTag';
export { formatChalkTime } from './clock';
export { DatePickerSheet } from './DatePickerSheet';
export type { FilterGroup } from './filterGroups';
export { MarkedMonth } from './MarkedMonth';
export { FilterTray, type FilterSearch } from './FilterTray';
export { TimePickerSheet } from './TimePickerSheet';
