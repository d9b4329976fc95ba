/** The public header of the design system; the form kit and the student kit keep their own. */
export { font, fontFor, MAX_FONT_SCALE } from '../core/text/fonts';
export { Text } from '../core/text/Text';
export { readable, theme, themeMode, themePalette } from '../core/theme/engine';
export {
  centeredColumn,
  chrome,
  colors,
  CONTENT_MAX_WIDTH,
  radius,
  shadow,
  spacing,
  typography,
} from '../core/theme/tokens';
export {
  Chip,
  ChipScroller,
  DButton,
  EmptyNote,
  FloatingAction,
  fmtNum,
  Glass,
  glassShadow,
  GroupCard,
  GroupItem,
  Hero,
  HeroChip,
  HeroText,
  IconButton,
  initials,
  InitialsAvatar,
  isRTL,
  KeyValue,
  LegendChip,
  LegendDot,
  ltr,
  Money,
  Pager,
  physical,
  ProgressBar,
  Row,
  SectionHeader,
  Segmented,
  Tag,
  tagColors,
  Toggle,
  Well,
  wellColors,
  type KitTone,
  type SegmentOption,
} from './board';
export { useReducedMotion } from './chalk';
export { Icon, type IconName } from './icons';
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
