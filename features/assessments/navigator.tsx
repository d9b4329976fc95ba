/*
 * Builds the stack of the admin's assessment screens from a map keyed by route name, with
 * AssessmentsAdminRoutes as the type of its routes. Each entry joins a screen component to its
 * title and help text. The menu alone sets options of its own: a special header and the logout
 * button.
 */
import { GradientHeaderForcedBack, helpOf, LogoutButton } from '../../ui/chrome';
import { stackOf } from '../../ui/navigators';
import type { AssessmentsAdminRoutes } from './routes';
import { ApproveGradeEditScreen } from './screens/ApproveGradeEditScreen';
import { AssessmentsAdminMenuScreen } from './screens/AssessmentsAdminMenuScreen';
import { AssessmentTypeFormScreen } from './screens/AssessmentTypeFormScreen';

/**
 * The help texts quote labels that users look for on the screens, so a button that is relabelled
 * there needs its help changed here as well.
 */
export const AssessmentsAdminNavigator = stackOf<AssessmentsAdminRoutes>({
  AssessmentsAdminMenu: {
    component: AssessmentsAdminMenuScreen,
    title: 'إدارة التقييمات',
    help: helpOf(
      '«أنواع التقييم» لتعريف أنواع معهدك وأوزانها في المعدّل ومهلة تعديل العلامة، و«طلبات تعديل العلامات» لتطبيق تعديل طلبه أستاذ على علامة.',
    ),
    options: { header: GradientHeaderForcedBack, headerRight: LogoutButton },
  },
  AssessmentTypeForm: {
    component: AssessmentTypeFormScreen,
    title: 'أنواع التقييم',
    help: helpOf(
      'هذه أنواع التقييم في معهدك (تسميع · سبر · مذاكرة · امتحان تأتي جاهزة، ويمكنك تعديلها أو حذفها أو إضافة غيرها). «السماح للأستاذ» يحدّد من يُدخل علامات النوع.',
      'اضغط «تعديل الوزن» تحت أي نوع واكتب نسبته من 100، ثم «حفظ» — يُحسب بها معدّل كل طالب. «نوع تقييم جديد» يضيف نوعاً خاصاً بمعهدك.',
    ),
  },
  ApproveGradeEdit: {
    component: ApproveGradeEditScreen,
    title: 'الموافقة على تعديل علامة',
    help: helpOf(
      'أدخل معرّف العلامة (gradeId) الذي يزوّدك به المعلّم، ثم اضغط "موافقة وتطبيق العلامة".',
      'إن وُجد أكثر من طلب تعديل معلَّق على نفس العلامة، أدخل معرّف طلب التعديل المحدَّد؛ اتركه فارغاً لأخذ آخر طلب معلَّق تلقائياً.',
    ),
  },
});
