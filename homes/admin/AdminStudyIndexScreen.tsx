/*
 * Builds the index of the study tab: the institute's structure, assessment, and time and
 * attendance. Nothing here depends on the user or on loaded data, so the chapters are made once
 * when the module loads and the screen only passes them to RouteIndex.
 */
import { strings } from '../../core/text/strings';
import { RouteIndex } from '../RouteIndex';
import type { RouteChapter } from '../../ui/navigators';

const { adminHome } = strings;

/**
 * Each opens value must be a route key of StudyTabStack in AdminTabs. The six entries cover that
 * stack's routes apart from StudyIndex, which is this screen, so a route added, renamed or removed
 * there needs the same change here. Labels come from the shared strings, while the hints are
 * written in place.
 */
const chapters: RouteChapter[] = [
  {
    title: 'بنية المعهد',
    entries: [
      {
        opens: 'AcademicAdmin',
        label: adminHome.academic,
        hint: 'الصفوف والشعب والمواد، وإسناد الأساتذة',
        icon: 'book',
        tone: 'acc',
        testID: 'admin-home-academic',
      },
      {
        opens: 'TimetablingAdmin',
        label: adminHome.timetabling,
        hint: 'توفّر الأساتذة وبناء البرنامج الأسبوعي تلقائياً',
        icon: 'layers',
        tone: 'sec',
        testID: 'admin-home-timetabling',
      },
    ],
  },
  {
    title: 'التقييم',
    entries: [
      {
        opens: 'AssessmentsAdmin',
        label: adminHome.assessments,
        hint: 'أنواع التقييم وأوزانها وطلبات تعديل الدرجات',
        icon: 'clipboard',
        tone: 'pri',
        testID: 'admin-home-assessments',
      },
    ],
  },
  {
    title: 'الوقت والدوام',
    entries: [
      {
        opens: 'Calendar',
        label: adminHome.calendar,
        hint: 'العطل والامتحانات والمناسبات',
        icon: 'calendar',
        tone: 'sec',
        testID: 'admin-home-calendar',
      },
      {
        opens: 'AttendanceAdmin',
        label: adminHome.attendanceAdmin,
        hint: 'سياسة الدوام والإشراف على حضور اليوم',
        icon: 'check',
        tone: 'ok',
        testID: 'admin-home-attendance-admin',
      },
      {
        opens: 'GateDevicesAdmin',
        label: adminHome.gateDevices,
        hint: 'أجهزة البصمة وربط الطلاب والموظفين بها',
        icon: 'finger',
        tone: 'acc',
        testID: 'admin-home-gate-devices',
      },
    ],
  },
];

export const AdminStudyIndexScreen = () => <RouteIndex chapters={chapters} />;
