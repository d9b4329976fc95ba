/*
 * Builds the stack of report screens from one map, in which a route gets its screen, its title and
 * its help. The titles come from the shared strings, while the help is written here, and the year
 * reports add a guide in steps. The financial screen is wrapped in withFinanceGate before it is
 * registered. This happens once, when the module loads; a wrapper made during rendering would be a
 * new component each time, and React would mount the screen again.
 */
import { GradientHeaderForcedBack, type HelpEntry, helpOf } from '../../ui/chrome';
import { stackOf } from '../../ui/navigators';
import { withFinanceGate } from '../cashBox/roleRule';
import { m10Strings } from './kit/texts';
import type { ReportRoutes } from './routes';
import { AcademicReportScreen } from './screens/AcademicReportScreen';
import { AttendanceReportScreen } from './screens/AttendanceReportScreen';
import { FinancialReportScreen } from './screens/FinancialReportScreen';
import { PerformanceTrendScreen } from './screens/PerformanceTrendScreen';
import { ReportsMenuScreen } from './screens/ReportsMenuScreen';
import { YearReportDetailScreen } from './screens/YearReportDetailScreen';
import { YearReportsScreen } from './screens/YearReportsScreen';

/**
 * Only the titles are taken from the strings.
 */
const { nav } = m10Strings;

/**
 * The result of helpOf is spread first, so the guide is added to its tips. The steps follow one
 * path: a year without a snapshot, generating it, pressing the same year again to open the report,
 * then its sections and the export. The texts describe how the two year screens behave, so a
 * change there has to be repeated here. The numbers are part of the titles, so a new step in the
 * middle means renumbering those after it.
 */
const YEAR_REPORTS: HelpEntry = {
  ...helpOf(
    'اضغط سنة لها تقرير محفوظ لعرض تفاصيله.',
    'اضغط السنة الجارية (أو أي سنة بلا لقطة بعد) لتوليد تقريرها بأرقام اللحظة الحالية.',
  ),
  guide: {
    title: 'دليل توليد تقرير نهاية السنة وتصديره',
    steps: [
      {
        title: '١. افتح السنة',
        body: 'من "تقارير السنوات" اضغط السنة الجارية، أو أي سنة تحمل عبارة "لا لقطة بعد".',
      },
      {
        title: '٢. ولّد اللقطة',
        body: 'اضغط لتوليد التقرير بأرقام اللحظة الحالية — يُعاد توليده تلقائياً لاحقاً عند أرشفة السنة.',
      },
      {
        title: '٣. افتح التقرير التفصيلي',
        body: 'بعد التوليد، اضغط السنة مرة أخرى لعرض تقريرها التفصيلي الكامل.',
      },
      { title: '٤. تصفّح الشعب', body: 'اضغط عنوان أي شعبة لتوسيعها ومراجعة أرقامها الأكاديمية والحضور.' },
      { title: '٥. صدّر أو اطبع', body: 'استخدم زرّ الطباعة/التصدير لحفظ التقرير كملف PDF أو طباعته مباشرة.' },
    ],
  },
};

/** The reports that each role may see, for the administration as for teachers. */
export const ReportsNavigator = stackOf<ReportRoutes>({
  ReportsMenu: {
    component: ReportsMenuScreen,
    title: nav.menu,
    help: helpOf('اضغط أي صف للدخول إلى ذلك التقرير: أكاديمي، حضور، تقارير نهاية سنة، أو مالي (حسب صلاحيات دورك).'),
    options: { header: GradientHeaderForcedBack },
  },
  AcademicReport: {
    component: AcademicReportScreen,
    title: nav.academic,
    help: helpOf(
      'اختر الشعبة من أعلى الشاشة، واختياريّاً حدّد نطاق تاريخ لتضييق الفترة.',
      'اضغط "ترتيب حسب المعدّل" لفرز قائمة الطلاب تنازلياً بمعدّلهم.',
    ),
  },
  AttendanceReport: {
    component: AttendanceReportScreen,
    title: nav.attendance,
    help: helpOf('اختر الشعبة من أعلى الشاشة، واختياريّاً حدّد نطاق تاريخ لعرض نِسَب الحضور والغياب لفترة معيّنة.'),
  },
  FinancialReport: {
    component: withFinanceGate(FinancialReportScreen),
    title: nav.financial,
    help: helpOf('إيرادات المعهد ومصروفاته للفترة التي تختارها.'),
  },
  PerformanceTrend: {
    component: PerformanceTrendScreen,
    title: nav.trend,
    help: helpOf(
      'اضغط مادة من الشرائط أعلى الشاشة لعرض اتجاه أداء الطالب فيها وحدها، أو اتركها بلا اختيار لعرض كل المواد معاً.',
    ),
  },
  YearReports: { component: YearReportsScreen, title: nav.yearReports, help: YEAR_REPORTS },
  YearReportDetail: {
    component: YearReportDetailScreen,
    title: nav.yearReportDetail,
    help: helpOf(
      'اضغط عنوان أي شعبة لفتحها وعرض تفصيلها.',
      'استخدم زرّ التصدير/الطباعة أعلى الشاشة لحفظ التقرير كملف PDF أو طباعته.',
    ),
  },
});
