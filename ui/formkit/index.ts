/** The plain forms' own kit: its `TextField` is another than that of the public header. */
export { ChalkTimeField as TimeField } from '../pickers';
export { choicesOf } from './choicesOf';
export { DateField } from './DateField';
export * from './formRules';
export { FormScreen } from './FormScreen';
export { SelectField, type SelectOption } from './SelectField';
export { Steps } from './Steps';
export { SwitchField } from './SwitchField';
export { TextField } from './TextField';
export { useForm } from './useForm';
export { useSaveAndLeave, useSaveRecord } from './useSaveRecord';
export { type StepAction, useWizardSteps } from './useWizardSteps';
