/*
 * Declares the stack of attendance administration screens as one table, from route name to
 * component, title and help texts, which `stackOf` turns into a navigator. Creating and editing a
 * policy are two routes with the same component, so that screen has to tell from its route which
 * of the two it is doing. Only the menu replaces the header, with the variant that forces a back
 * button. The help texts quote button labels and describe how saving works, so a change to a
 * screen's wording or behaviour has to be repeated here.
 */
import { GradientHeaderForcedBack, type HelpEntry, helpOf } from '../../ui/chrome';
import { stackOf } from '../../ui/navigators';
import type { AttendanceAdminRoutes } from './routes';
import { AttendanceAdminMenuScreen } from './screens/AttendanceAdminMenuScreen';
import { AttendancePolicyListScreen } from './screens/AttendancePolicyListScreen';
import { CreateAttendancePolicyScreen } from './screens/CreateAttendancePolicyScreen';
import { DailyAttendanceOversightScreen } from './screens/DailyAttendanceOversightScreen';
import { DailyAttendanceRosterScreen } from './screens/DailyAttendanceRosterScreen';
import { SessionAttendanceSettingsScreen } from './screens/SessionAttendanceSettingsScreen';
import { StaffAttendanceDetailScreen } from './screens/StaffAttendanceDetailScreen';
import { StaffAttendanceOversightScreen } from './screens/StaffAttendanceOversightScreen';
import { StaffAttendanceSettingsScreen } from './screens/StaffAttendanceSettingsScreen';

/**
 * Help for the daily overview: the short hints from `helpOf`, extended with a step-by-step guide
 * that the other routes don't have. The steps go beyond this screen. The first three choose a
 * section and date, filter conflicts and open the roster; the last two take place in that roster.
 * The label quoted in the last step is the one `DayRoster` gives its save button, and the promise
 * that only changed students are sent matches the hint there. The numbers are written into the
 * titles by hand, so inserting a step means renumbering those after it.
 */
const OVERSIGHT: HelpEntry = {
  ...helpOf(
    'اختر الصف ثم الشعبة والتاريخ لعرض دوام طلابها، أو فعّل "التعارضات فقط" لعرض الحالات المتعارضة وحدها.',
    'اضغط "افتح قائمة الشعبة" لمراجعة الدوام وتعديله وتأكيده.',
    'اضغط "إعادة اشتقاق هذا اليوم" أسفل الشاشة لإعادة قراءة دوام كل المدرسة من جهاز البصمة لهذا التاريخ (بعد تصحيح سياسة أو تقويم مثلاً).',
  ),
  guide: {
    title: 'دليل تأكيد الدوام اليومي',
    steps: [
      {
        title: '١. اختر الشعبة والتاريخ',
        body: 'من "الدوام اليومي" اختر الصف ثم الشعبة والتاريخ الذي تريد مراجعته.',
      },
      {
        title: '٢. راجع التعارضات أولاً',
        body: 'فعّل مفتاح "التعارضات فقط" لعرض الحالات (⚠️) التي تحتاج قراراً منك — لا داعٍ لمراجعة كل الطلاب واحداً واحداً.',
      },
      {
        title: '٣. افتح قائمة الشعبة',
        body: 'اضغط "افتح قائمة الشعبة" للدخول إلى شاشة المراجعة التفصيلية القابلة للتعديل.',
      },
      {
        title: '٤. عدّل عند الحاجة فقط',
        body: 'الحالة المقروءة تلقائياً من الجهاز معروضة لكل طالب — اضغط حالة مختلفة (حاضر/متأخر/غائب/بعذر) فقط إن كانت الحالة المسجَّلة خاطئة.',
      },
      {
        title: '٥. احفظ',
        body: 'اضغط "حفظ الدوام" أسفل الشاشة — تُرسَل فقط بيانات الطلاب الذين عدّلت حالتهم.',
      },
    ],
  },
};

/** The administration's screens for school hours, and for reviewing and correcting each day's attendance. */
export const AttendanceAdminNavigator = stackOf<AttendanceAdminRoutes>({
  AttendanceAdminMenu: {
    component: AttendanceAdminMenuScreen,
    title: 'إدارة الدوام اليومي',
    help: helpOf(
      'اضغط أي بطاقة للدخول: سياسة الدوام، الدوام اليومي، دوام المعلّمين، إعدادات دوام الموظّفين، أو تأخير حضور الحصة.',
    ),
    options: { header: GradientHeaderForcedBack },
  },
  AttendancePolicyList: {
    component: AttendancePolicyListScreen,
    title: 'سياسة الدوام',
    help: helpOf(
      'اختر الصف من الشرائط أعلى الشاشة لعرض سياسات دوامه.',
      'اضغط "+ سياسة جديدة" لإضافة سياسة لهذا الصف.',
      'اضغط أي سياسة موجودة لتعديلها.',
    ),
  },
  CreateAttendancePolicy: {
    component: CreateAttendancePolicyScreen,
    title: 'سياسة دوام جديدة',
    help: helpOf('حدّد اليوم (أو كل الأيام)، وقت الحضور والانصراف، وحدّ التسامح للتأخير، ثم اضغط حفظ.'),
  },
  EditAttendancePolicy: {
    component: CreateAttendancePolicyScreen,
    title: 'تعديل سياسة الدوام',
    help: helpOf('عدّل وقت الحضور والانصراف أو حدّ التسامح لهذه السياسة ثم اضغط حفظ.'),
  },
  DailyAttendanceOversight: { component: DailyAttendanceOversightScreen, title: 'الدوام اليومي', help: OVERSIGHT },
  DailyAttendanceConfirm: {
    component: DailyAttendanceRosterScreen,
    title: 'تأكيد الدوام',
    help: helpOf(
      'اضغط حالة أي طالب (حاضر/متأخر/غائب/بعذر) لتغييرها — اختيار "بعذر" يفتح نافذة لكتابة السبب.',
      'اضغط "حفظ الدوام" أسفل الشاشة — يُرسل فقط الطلاب الذين عدّلت حالتهم.',
    ),
  },
  StaffAttendanceOversight: {
    component: StaffAttendanceOversightScreen,
    title: 'دوام المعلّمين',
    help: helpOf(
      'استخدم حقل البحث للعثور على معلّم بالاسم، واختر الفترة الزمنية من حقلَي التاريخ.',
      'اضغط أي معلّم لفتح سجل دوامه اليومي بالتفصيل.',
    ),
  },
  StaffAttendanceDetail: {
    component: StaffAttendanceDetailScreen,
    title: 'سجل دوام معلّم',
    help: helpOf(
      'اختر نطاق التاريخ من حقلَي "من تاريخ" و"إلى تاريخ" لعرض فترة أخرى.',
      'اضغط أي يوم في السجل لفتح نافذة تعديل حالته يدوياً (يتطلّب كتابة سبب).',
    ),
  },
  StaffAttendanceSettings: {
    component: StaffAttendanceSettingsScreen,
    title: 'إعدادات دوام الموظّفين',
    help: helpOf(
      'اضبط حدّ التسامح للتأخير، وأوقات الدوام الاحتياطية لليوم بلا حصص، ونطاق أرقام PIN للكادر.',
      'فعّل أو ألغِ "العمل في الأيام الحرّة" حسب الحاجة، ثم اضغط حفظ.',
    ),
  },
  SessionAttendanceSettings: {
    component: SessionAttendanceSettingsScreen,
    title: 'تأخير حضور الحصة',
    help: helpOf('اختر إحدى القيم المقترحة أو أدخل رقماً يدوياً لحدّ التأخير (بالدقائق)، ثم اضغط حفظ.'),
  },
});
