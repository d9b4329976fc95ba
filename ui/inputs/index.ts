export { FieldFrame, underline, type FieldNotes } from './FieldFrame';
export { useIsKeyboardOpen, useKeyboardLift } from './keyboard';
export { KeyboardAwareScreen } from './KeyboardAwareScreen';
export { KeyboardInsetRoot } from './KeyboardInsetRoot';
export { PasswordInput } from './PasswordInput';
export { TextField } from './TextField';
export { TextInput, type TextInputProps } from './TextInput';
export { useKeyboardFocusScroll } from './useKeyboardFocusScroll';
export { WindowIsShown } from './windowShown';
