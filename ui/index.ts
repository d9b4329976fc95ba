/** The public header of the design system; the form kit and the student kit keep their own. */
export {
  KeyboardAwareScreen,
  KeyboardInsetRoot,
  PasswordInput,
  TextField,
  TextInput,
  useIsKeyboardOpen,
  useKeyboardFocusScroll,
  useKeyboardLift,
} from './inputs';
export { AppAlertHost, BottomSheet, confirmLogout, EraserHost, showAppAlert } from './overlays';
