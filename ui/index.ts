/**
 * The public header of the design system: what most screens are made of. Some of its names mean another component in the
 * kits that keep their own:
 *
 * - `ui/formkit` for forms that check what is typed: `TextField`, `DateField`;
 * - `ui/pickers/DateRangeField` for periods: its `DateField` may stay empty;
 * - `ui/student` for pages about one student or guardian: `Screen`, `Badge`, `InfoRow`, `MeterBar`, `StatTile` and others;
 * - `features/reports/kit` for reports: in its `Screen`, a chart inside a `Reveal` grows when it is scrolled into sight.
 *
 * Some components are near twins. A new screen takes
 *
 * - `Button` for what stands alone across the page, `DButton` for small buttons, several in a row and soft ones;
 * - `Tag` for a label; `KitBadge` if the record's status gives the tone ("success"), `Pill` of `ui/money` if it gives a
 *   colour;
 * - `Row` inside a `GroupCard`, `ListRow` for the records of a `LongList`, where each is a card;
 * - `InfoRow` for a label and its value, `DetailRow` of `ui/money` on cards about money. `KeyValue` cuts the value to one
 *   line.
 *
 * Each folder is a family, and its index offers more than this header. Some names don't say what a family holds:
 *
 * - `board`: small parts, such as buttons, chips, rows and tags;
 * - `kit`: the page itself, cards, and what stands for records that are loading, missing or failed;
 * - `frames`: what divides a page, such as titled sections and the index of further screens;
 * - `chrome`: what surrounds a page, such as header, tab bar, logo and help.
 *
 * What an index offers is imported from there. Only the screens up to the sign-in take some of it from single files of
 * `chrome`, `formkit` and `navigators`: the first script of the browser would grow by a third with the whole families.
 */
export { formatChalkDate } from '../core/dates';
export { LEVANT_MONTHS } from '../core/months';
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
  BottomBar,
  Chevron,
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
  PullRefresh,
  Row,
  SectionHeader,
  Segmented,
  Tag,
  tagColors,
  TextLink,
  Toggle,
  Well,
  wellColors,
  type KitTone,
  type SegmentOption,
} from './board';
export { useReducedMotion } from './chalk';
export {
  BarsChart,
  ChalkArrow,
  ChalkTrend,
  Donut,
  HatchBar,
  HatchColumn,
  LineChart,
  OrbitStats,
  Ring,
  Rings,
  Tally,
  type Metric,
  type RingItem,
} from './charts';
export {
  ActingBanner,
  BrandLogo,
  ConsumeTabSpace,
  HeaderAccountActions,
  HelpModal,
  InfoAction,
  LightHeader,
  LightTabBar,
  LogoBubble,
  LogoutAction,
  monogram,
  ProfileAction,
  ScreenHero,
  stackChrome,
  stackScreenLayout,
  tabScreenLayout,
  todayLong,
  useFloatingTabSpace,
  useHeaderSpace,
  useInstituteIdentity,
  useSideInset,
  useTabBarSpace,
} from './chrome';
export {
  Avatar,
  Badge,
  Button,
  Card,
  EmptyState,
  ErrorView,
  FailureLine,
  FontWell,
  InfoRow,
  KitBadge,
  ListRow,
  LoadingLine,
  LoadingView,
  MeterBar,
  Notice,
  QuickAction,
  Screen,
  SectionCard,
  SectionLabel,
  StatTile,
  toneForScore,
  type StatusTone,
} from './kit';
export { Aurora, BoardFrame, BoardSection, ChalkIndex, TimelineRow } from './frames';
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
export { CountryFlag, PhoneField } from './phone';
export {
  ChalkDateField,
  ChalkTimeField,
  DatePickerSheet,
  FilterTray,
  formatChalkTime,
  TimePickerSheet,
  type FilterGroup,
  type FilterSearch,
} from './pickers';
export { AppearanceRow, PdfExportCard, StepIndicator, type PdfExport } from './settings';
export { ChalkSwitch, SelectionBar, SelectionCheckbox, SwitchBoard, useSelection, useSwitchSlot } from './switches';
