/** The form kit. Its `TextField` is a different component from the one in `ui/index.ts`. */
export { ChalkTimeField as TimeField } from '../pickers';
export { ChoiceChips } from './ChoiceChips';
export { choicesOf } from './choicesOf';
export { DateField } from './DateField';
export { type Demand, unmetDemand } from './demands';
export { emailInput, FormInput } from './FormInput';
export { FormPage, FormSection } from './FormPage';
export * from './formRules';
export { FormScreen } from './FormScreen';
export { ReadChoices } from './ReadChoices';
export { SelectField, type SelectOption } from './SelectField';
export { Steps } from './Steps';
export { SwitchField } from './SwitchField';
export { TextField } from './TextField';
export { useForm } from './useForm';
export { useSaveAndLeave, useSaveRecord } from './useSaveRecord';
export { type StepAction, useWizardSteps } from './useWizardSteps';
export { withLaterFields } from './withLaterFields';
