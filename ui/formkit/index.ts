/** The plain forms' own kit: its `TextField` is another than that of the public header. */
export { ChalkTimeField as TimeField } from '../pickers';
export { DateField } from './DateField';
export { FormScreen } from './FormScreen';
export { SelectField, type SelectOption } from './SelectField';
export { SwitchField } from './SwitchField';
export { TextField } from './TextField';
