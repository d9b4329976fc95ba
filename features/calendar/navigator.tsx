/*
 * Builds the calendar's screen stacks and picks one by two flags: whether the user manages events
 * and whether the calendar sits inside another navigator. Reading stacks hold the calendar and the
 * event's details; managing stacks extend the same two routes and add the management list and the
 * form. CalendarNavigator wraps the chosen stack in the section scope and hands it the student's
 * ID as `about`.
 */
import { openRoute, useAppNavigation } from '../../core/navigation';
import { IconButton } from '../../ui';
import { GradientHeaderForcedBack, type HelpEntry, helpOf } from '../../ui/chrome';
import { stackOf, type StackRoute } from '../../ui/navigators';
import type { CalendarRoutes } from './routes';
import { CalendarScopeProvider } from './scope';
import { CalendarEventDetailScreen } from './screens/CalendarEventDetailScreen';
import { CalendarEventFormScreen } from './screens/CalendarEventFormScreen';
import { CalendarManageScreen } from './screens/CalendarManageScreen';
import { CalendarScreen } from './screens/CalendarScreen';
import { m11Strings } from './texts';

const { nav } = m11Strings;

/**
 * Used by both kinds of stack; the managing one appends a sentence about its extra buttons, so
 * text here has to be true for readers too.
 */
const HOME_HELP = [
  '«أجندة» تعرض الأحداث القادمة مجمّعة (اليوم، غدًا، هذا الأسبوع…)، و«شهر» يعرض شبكة الشهر وأحداث اليوم الذي تختاره.',
  'الشرائح تحت المبدّل تصفّي حسب النوع، وأيقونة البحث تبحث في العناوين والأوصاف.',
  'اضغط أي حدث لعرض تفاصيله. الأحداث المنتهية مطويّة في قسم «المنقضية» أسفل الأجندة.',
];
const DETAIL_HELP = ['تعرض الشاشة تاريخ الحدث ونوعه وشعبته وجمهوره ووصفه.'];

/**
 * Combines the short help lines with a step-by-step guide. The steps name the pencil, the «+»
 * button and the form's fields in order, so they have to change along with those screens.
 */
const MANAGE_HELP: HelpEntry = {
  ...helpOf(
    '«+» في الأسفل يضيف حدثاً.',
    'الأحداث مجمّعة حسب الشهر، القادمة أولاً ثم المنقضية. اضغط أي حدث لفتح تفاصيله وتعديله أو حذفه.',
  ),
  guide: {
    title: 'دليل إضافة حدث للتقويم',
    steps: [
      { title: '١. افتح إدارة الأحداث', body: 'اضغط أيقونة القلم أعلى شاشة التقويم.' },
      { title: '٢. ابدأ حدثاً جديداً', body: 'اضغط «+» أسفل القائمة.' },
      { title: '٣. العنوان والنوع', body: 'اكتب عنوان الحدث واختر نوعه.' },
      { title: '٤. التاريخ', body: 'حدّد تاريخ البداية وتاريخ النهاية، ليوم واحد أو لعدة أيام.' },
      {
        title: '٥. لمن الحدث؟',
        body: ['اختر شعبة، أو اترك الحدث عاماً لكل المعهد.', 'اختر الأدوار التي يخصّها الحدث لتضييق جمهوره.'],
      },
      { title: '٦. الوصف والحفظ', body: 'أضف وصفاً إن أردت ثم احفظ، فيظهر الحدث فوراً في تقويم كل من يعنيه.' },
    ],
  },
};

/**
 * A component of its own, because it needs the navigation hook, which can't be called in the
 * static route table below.
 */
function ManageHeaderButton() {
  const navigation = useAppNavigation();
  return (
    <IconButton
      icon="edit"
      accessibilityLabel={nav.manage}
      testID="calendar-manage-action"
      onPress={() => openRoute(navigation, 'CalendarManage')}
    />
  );
}

/** Inside another navigator, the first screen needs a back button to the screen that opened the calendar. */
const headerOf = (nested: boolean) => (nested ? { header: GradientHeaderForcedBack } : {});

/**
 * The routes that both kinds of stack share. `satisfies` checks each one against its route name
 * but keeps the exact type, so managingStack can spread and extend them.
 */
const reading = (nested: boolean) => ({
  CalendarHome: {
    component: CalendarScreen,
    title: nav.calendar,
    help: helpOf(...HOME_HELP),
    options: headerOf(nested),
  } satisfies StackRoute<CalendarRoutes, 'CalendarHome'>,
  CalendarEventDetail: {
    component: CalendarEventDetailScreen,
    title: nav.eventDetail,
    help: helpOf(...DETAIL_HELP),
  } satisfies StackRoute<CalendarRoutes, 'CalendarEventDetail'>,
});

const readingStack = (nested: boolean) =>
  stackOf<Pick<CalendarRoutes, 'CalendarHome' | 'CalendarEventDetail'>>(reading(nested));

/**
 * Starts from the reading routes, so that components and titles stay the same in both kinds of
 * stack.
 */
function managingStack(nested: boolean) {
  const { CalendarHome, CalendarEventDetail } = reading(nested);
  // Later keys replace spread ones whole. The new `options` therefore has to repeat
  // headerOf(nested), or the nested calendar would lose its forced back button.
  return stackOf<CalendarRoutes>({
    CalendarHome: {
      ...CalendarHome,
      help: helpOf(...HOME_HELP, 'أيقونة القلم في الأعلى تفتح إدارة الأحداث، و«حدث جديد» في الأسفل يضيف حدثاً.'),
      options: { ...headerOf(nested), headerRight: ManageHeaderButton },
    },
    CalendarEventDetail: {
      ...CalendarEventDetail,
      help: helpOf(...DETAIL_HELP, '«تعديل» يغيّر الحدث، و«حذف» يحذفه نهائياً.'),
    },
    CalendarManage: { component: CalendarManageScreen, title: nav.manage, help: MANAGE_HELP },
    CalendarEventForm: {
      component: CalendarEventFormScreen,
      // A function, because the title depends on how the form was opened: with an event in the
      // params it edits, otherwise it creates. The optional chaining covers opening it without
      // params.
      options: ({ route }) => ({
        title: (route.params as CalendarRoutes['CalendarEventForm'])?.event ? nav.editEvent : nav.newEvent,
        help: helpOf(
          'أدخل العنوان واختر النوع وحدّد التاريخين.',
          'اختر شعبة أو اترك الحدث عاماً، ثم الأدوار إن أردت تضييق جمهوره.',
          'أضف وصفاً إن أردت، ثم احفظ.',
        ),
      }),
    },
  });
}

/**
 * Created once when the module loads. Building a stack during render would give React a new
 * component type each time, which would remount the screens and lose their state.
 */
const stacks = {
  reading: { first: readingStack(false), nested: readingStack(true) },
  managing: { first: managingStack(false), nested: managingStack(true) },
};

interface Props {
  /**
   * Chooses the stack with the management list and the form; without it, those routes don't exist
   * in the navigator.
   */
  canManage?: boolean;
  /** Shows only this section's events and those of the whole institute; with null, only the latter. */
  sectionScopeId?: string | null;
  /**
   * Set when the calendar is opened from inside another navigator, so that its first screen gets a
   * way back.
   */
  nested?: boolean;
  /** The student whose calendar is shown, for guardians who can switch between children. */
  studentId?: string;
}

export function CalendarNavigator({ canManage = false, nested = false, ...props }: Props) {
  const { sectionScopeId, studentId } = props;
  // For example, canManage without nested picks stacks.managing.first. If either flag changes
  // while mounted, another component takes over and navigation starts again from its first screen.
  const Stack = stacks[canManage ? 'managing' : 'reading'][nested ? 'nested' : 'first'];
  return (
    <CalendarScopeProvider sectionScopeId={sectionScopeId}>
      <Stack about={studentId} />
    </CalendarScopeProvider>
  );
}

/**
 * Passes no sectionScopeId, which leaves the scope undefined; null would mean something else,
 * namely only the events of the whole institute.
 */
export const CalendarAdminNavigator = ({ nested = false }: Pick<Props, 'nested'>) => (
  <CalendarNavigator canManage nested={nested} />
);
