/*
 * Builds the route descriptions that more than one home can register: a lazily imported component,
 * plus the heading and help text shown with it. Most entries carry a fixed `title` and `help`;
 * where the heading depends on how the screen was opened, it is computed from the route's params
 * through `options` or a `title` function. Each `lazyComponent` call runs once, when the module
 * loads, so the component keeps one identity. Calling it during a render would give React a new
 * component type each time and remount the screen with its state lost.
 */
import { strings } from '../core/text/strings';
import { type HelpEntry, helpOf } from '../ui/chrome';
import { type StackRoute, lazyComponent, withoutHeader } from '../ui/navigators';

/** Routes that several roles use. Their screens are lazy-loaded, so that they don't slow down the start. */

export const AccountProfile = {
  component: lazyComponent(
    async () => (await import('../features/accounts/screens/AccountProfileScreen')).AccountProfileScreen,
  ),
  title: strings.accountProfile.title,
  help: helpOf(
    'تعرض بياناتك الشخصية: نوع الحساب والبريد الإلكتروني ورقم الهاتف. «تسجيل الخروج من هذا الجهاز» أسفل الشاشة ينهي جلستك على هذا الجهاز.',
  ),
} satisfies StackRoute;

/**
 * The help quotes the label of a button as plain text. Nothing links the two strings, so a change
 * of that label has to be repeated here.
 */
export const Security = {
  component: lazyComponent(async () => (await import('../features/accounts/screens/SecurityScreen')).SecurityScreen),
  title: strings.security.title,
  help: helpOf('«تسجيل الخروج» ينهي جلستك على هذا الجهاز.'),
} satisfies StackRoute;

/**
 * The help names two ways to mark notifications as read, one at a time or all together, so it has
 * to change with either of them.
 */
export const Notifications = {
  component: lazyComponent(
    async () => (await import('../features/notifications/screens/NotificationsScreen')).NotificationsScreen,
  ),
  title: 'الإشعارات',
  help: helpOf('كل إشعار أُرسل إليك. اضغط إشعاراً غير مقروء لتعليمه كمقروء، أو «تحديد الكل كمقروء» أعلى القائمة.'),
} satisfies StackRoute;

export const GateScanHistory = {
  component: lazyComponent(
    async () => (await import('../features/gate/screens/GateScanHistoryScreen')).GateScanHistoryScreen,
  ),
  title: 'سجل بصمة الدخول/الخروج',
  help: helpOf('بصمات الدخول والخروج التي سجّلها جهاز البوابة. «السابق» و«التالي» في الأسفل ينقلان بين الصفحات.'),
} satisfies StackRoute;

export const MyStaffPayroll = {
  component: lazyComponent(
    async () => (await import('../features/payroll/screens/MyStaffPayrollScreen')).MyStaffPayrollScreen,
  ),
  title: 'راتبي',
  help: helpOf('يعرض راتبك الشهري وما صُرف لك ومن صرفه. للقراءة فقط.'),
} satisfies StackRoute;

/**
 * The three arguments are separate pieces of help: searching and paging, then adding and opening,
 * then bulk selection. The last one tells the user that bulk deletion is permanent, so keep that
 * warning if the text is shortened.
 */
export const UsersList = {
  component: lazyComponent(async () => (await import('../features/accounts/screens/UsersListScreen')).UsersListScreen),
  title: strings.usersList.title,
  help: helpOf(
    'ابحث في الحقل، واضغط زر الفلترة بجانبه لاختيار الدور والسنة. السهمان أسفل القائمة يقلّبان الصفحات.',
    'زر «إضافة مستخدم» يضيف حساباً، والضغط على أي مستخدم يفتح بياناته.',
    '«تحديد» أو الضغط المطوّل على حساب يبدأ التحديد الجماعي، لحذف الحسابات المحدَّدة نهائياً.',
  ),
} satisfies StackRoute;

/**
 * The title is fixed, although the screen shows one person; `AdminStudentDetail` and
 * `GuardianDetail` take the person's name instead. The second help text applies to guardian
 * accounts only, yet it is shown for every account, since the help does not depend on the params.
 */
export const UserDetail = {
  component: lazyComponent(
    async () => (await import('../features/accounts/screens/UserDetailScreen')).UserDetailScreen,
  ),
  title: strings.userDetail.title,
  help: helpOf(
    '«تعديل البيانات» يغيّر بيانات المستخدم.',
    'في حساب ولي الأمر يعرض زر «أبناء ولي الأمر» أبناءه لإدارتهم.',
    '«تعطيل الحساب» يوقفه مؤقتاً وينهي جلساته، و«تفعيل الحساب» يعيده.',
  ),
} satisfies StackRoute;

export const UserCreate = {
  component: lazyComponent(
    async () => (await import('../features/accounts/screens/UserCreateScreen')).UserCreateScreen,
  ),
  title: strings.userCreate.title,
  help: helpOf('أدخل اسم المستخدم الجديد ونوع حسابه وبيانات دخوله، ثم احفظ.'),
} satisfies StackRoute;

export const UserEdit = {
  component: lazyComponent(async () => (await import('../features/accounts/screens/UserEditScreen')).UserEditScreen),
  title: strings.userEdit.title,
  help: helpOf('عدّل بيانات المستخدم، ثم احفظ.'),
} satisfies StackRoute;

/** Uses the person's name as the title once it is known. */
const withName = (otherwise: string, help: HelpEntry): StackRoute['options'] => {
  // Returns a callback instead of fixed options, because the name comes from the params of the
  // single route. Params may be missing altogether, hence the `undefined` in the cast and the
  // `?.`. With `{ fullName: 'Sara' }` the title is "Sara"; with no params it is `otherwise`. An
  // empty string would stay as the title, since `??` replaces only null and undefined. The help
  // goes into the same object, because these routes have no separate `help` field.
  return ({ route }) => ({ title: (route.params as { fullName?: string } | undefined)?.fullName ?? otherwise, help });
};

/**
 * Whoever opens this route should pass `fullName` in the params, or the header stays on the
 * general title "بيانات الطالب".
 */
export const AdminStudentDetail = {
  component: lazyComponent(
    async () => (await import('../features/students/screens/AdminStudentDetailScreen')).AdminStudentDetailScreen,
  ),
  options: withName(
    'بيانات الطالب',
    helpOf(
      'اضغط أي ولي أمر لفتح شاشته وإضافة أو إزالة أبنائه.',
      'اضغط "ربط ببصمة جهاز" لربط الطالب بجهاز بصمة، أو احذف قالب بصمته من قسم "البصمة وبوابة الدخول".',
      'اضغط "تعديل بيانات الطالب" لتعديل ملفه، أو "تعطيل الطالب"/"تفعيل الطالب" لتغيير حالته.',
    ),
  ),
} satisfies StackRoute;

export const EditStudent = {
  component: lazyComponent(
    async () => (await import('../features/students/screens/EditStudentScreen')).EditStudentScreen,
  ),
  title: 'تعديل بيانات الطالب',
  help: helpOf('عدّل بيانات الطالب، ثم احفظ.'),
} satisfies StackRoute;

/**
 * One screen serves both a new enrolment and a repeated one, so title and help are chosen together
 * in `options`; two fixed fields could not follow the params.
 */
export const NewStudent = {
  component: lazyComponent(
    async () => (await import('../features/students/screens/NewStudentScreen')).NewStudentScreen,
  ),
  options: ({ route }) => {
    // Only the presence of `reenroll` counts, not its content: even an empty object selects the
    // repeated enrolment. Without params the result is false, which gives the form for a new
    // student.
    const isAgain = !!(route.params as { reenroll?: object } | undefined)?.reenroll;
    // The two help texts differ in substance. A repeated enrolment starts from filled-in data and
    // reactivates the old account, while a new student needs a name and login data.
    return isAgain
      ? {
          title: 'إعادة تسجيل طالب',
          help: helpOf(
            'البيانات معبّأة من تسجيله السابق: اختر الصف، والشعبة إن أردت، ثم احفظ. حسابه القديم يُفعَّل وينتقل إلى السنة الحالية.',
          ),
        }
      : { title: 'طالب جديد', help: helpOf('أدخل اسم الطالب وصفّه وشعبته وبيانات دخوله، ثم احفظ.') };
  },
} satisfies StackRoute;

export const NewGuardian = {
  component: lazyComponent(
    async () => (await import('../features/students/screens/NewGuardianScreen')).NewGuardianScreen,
  ),
  title: 'ولي أمر جديد',
  help: helpOf('أدخل اسم ولي الأمر ورقم هاتفه وبيانات دخوله، واختر أبناءه، ثم احفظ.'),
} satisfies StackRoute;

/**
 * The last help text warns that removing the last child also deletes the guardian and the account.
 * Keep it in step with what the removal does.
 */
export const GuardianDetail = {
  component: lazyComponent(
    async () => (await import('../features/students/screens/GuardianDetailScreen')).GuardianDetailScreen,
  ),
  options: withName(
    'أبناء ولي الأمر',
    helpOf(
      'ابحث عن الطالب واضغط عليه لتحديده، وكرّر لأكثر من طالب، ثم اضغط «إضافة» لربطهم.',
      '«إزالة» بجانب الابن تفكّ ربطه. إزالة آخر ابن تحذف ولي الأمر مع حسابه.',
    ),
  ),
} satisfies StackRoute;

const AssessmentBook = lazyComponent(
  async () => (await import('../features/assessments/screens/MyAssessmentsScreen')).MyAssessmentsScreen,
);

/**
 * Has neither title nor help, because the header that would show them is switched off.
 */
export const MyAssessments = { component: AssessmentBook, options: withoutHeader };

/**
 * Unlike its neighbours, this object has no `satisfies StackRoute`, so a misspelt field shows up
 * only where the route is used.
 */
export const BehavioralNotes = {
  component: lazyComponent(
    async () =>
      (await import('../features/behavioralNotes/screens/BehavioralNotesListScreen')).BehavioralNotesListScreen,
  ),
  // Tests for truthiness, so an empty name falls back to the general title, unlike in `withName`.
  // With `{ fullName: 'Sara' }` the title is "ملاحظات Sara"; without params it is "الملاحظات
  // السلوكية".
  title: (params: { fullName?: string } | undefined) =>
    params?.fullName ? `ملاحظات ${params.fullName}` : 'الملاحظات السلوكية',
  help: helpOf(
    'اضغط زرّ الفلترة لاختيار الفئة، واستخدم حقل البحث للتصفية.',
    'اضغط "+" لتسجيل ملاحظة جديدة، أو اضغط أي ملاحظة لتعديلها أو حذفها.',
  ),
};

export const BehavioralNoteForm = {
  component: lazyComponent(
    async () => (await import('../features/behavioralNotes/screens/BehavioralNoteFormScreen')).BehavioralNoteFormScreen,
  ),
  // A `note` in the params means editing; without one the form is for a new note. Only its
  // presence is tested here.
  title: (params: { note?: object } | undefined) => (params?.note ? 'تعديل الملاحظة' : 'ملاحظة سلوكية جديدة'),
  help: helpOf('اختر الشعبة والطالب (إن لم يكونا محدَّدين مسبقاً) والفئة، ثم اكتب الملاحظة واضغط حفظ.'),
};
