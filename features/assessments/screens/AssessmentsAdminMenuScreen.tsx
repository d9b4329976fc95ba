/*
 * Lists the administration's two assessment screens as a menu, built from a constant table that a
 * hook turns into the chapters to show.
 */
import { ChalkIndex, Screen } from '../../../ui';
import { type RouteChapter, useRouteChapters } from '../../../ui/navigators';

/**
 * Each `opens` has to be a route name from `AssessmentsAdminRoutes`; both of these routes take no
 * parameters.
 */
const chapters: RouteChapter[] = [
  {
    title: 'التقييم',
    entries: [
      {
        opens: 'AssessmentTypeForm',
        label: 'أنواع التقييم',
        hint: 'أنواع معهدك ووزن كلٍّ منها في المعدّل ومهلة تعديل العلامة',
        icon: 'clipboard',
        tone: 'pri',
        testID: 'assessments-types',
      },
      {
        opens: 'ApproveGradeEdit',
        label: 'طلبات تعديل العلامات',
        hint: 'علامات طلب الأساتذة تعديلها بعد إدخالها',
        icon: 'edit',
        tone: 'sec',
        testID: 'assessments-approve',
      },
    ],
  },
];

export const AssessmentsAdminMenuScreen = () => (
  <Screen scroll edges={['left', 'right', 'bottom']}>
    <ChalkIndex chapters={useRouteChapters(chapters)} />
  </Screen>
);
