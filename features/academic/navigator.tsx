/*
 * Builds the stack of the academic administration by handing `stackOf` one table, in which every
 * route name has its component, its title and its help texts. Creating and editing share a
 * component: `CreateGrade` and `EditGrade`, for example, both show `CreateGradeScreen` and differ
 * here in title and help, so a change to such a form affects both routes. Only the menu sets its
 * own header through `options`. The help texts describe buttons, gestures and rules of the screens
 * in words, so they have to be changed together with the screens they describe.
 */
import { GradientHeaderForcedBack, type HelpEntry, helpOf } from '../../ui/chrome';
import { stackOf } from '../../ui/navigators';
import type { AcademicAdminRoutes } from './routes';
import { AcademicAdminMenuScreen } from './screens/AcademicAdminMenuScreen';
import { AcademicYearsScreen } from './screens/AcademicYearsScreen';
import { AssignStudentsScreen } from './screens/AssignStudentsScreen';
import { ClassScheduleScreen } from './screens/ClassScheduleScreen';
import { CreateAcademicYearScreen } from './screens/CreateAcademicYearScreen';
import { CreateClassScheduleScreen } from './screens/CreateClassScheduleScreen';
import { CreateGradeScreen } from './screens/CreateGradeScreen';
import { CreateSectionScreen } from './screens/CreateSectionScreen';
import { CreateSubjectScreen } from './screens/CreateSubjectScreen';
import { CreateTeachingAssignmentScreen } from './screens/CreateTeachingAssignmentScreen';
import { CreateYearWithGradesScreen } from './screens/CreateYearWithGradesScreen';
import { GradeSectionsScreen } from './screens/GradeSectionsScreen';
import { GradesScreen } from './screens/GradesScreen';
import { MoveStudentScreen } from './screens/MoveStudentScreen';
import { SectionDetailScreen } from './screens/SectionDetailScreen';
import { SectionsScreen } from './screens/SectionsScreen';
import { SubjectsScreen } from './screens/SubjectsScreen';
import { SubjectsTeachersScreen } from './screens/SubjectsTeachersScreen';
import { TeachingAssignmentsScreen } from './screens/TeachingAssignmentsScreen';
import { YearStructureScreen } from './screens/YearStructureScreen';

/**
 * Extends the usual short help with a step-by-step guide, which the other routes don't have.
 * `guide` comes after the spread, so it would replace one returned by `helpOf`. The numerals are
 * typed into the step titles, so adding or moving a step means renumbering the rest by hand. A
 * step's `body` is either one string or, as in the third step, a list of strings. The constant has
 * to stand above the `stackOf` call, which reads it while the module loads.
 */
const ASSIGN_STUDENTS: HelpEntry = {
  ...helpOf(
    'اختر الصف ثم الشعبة ليظهر طلابها والطلاب المتاحون للإضافة.',
    'اضغط الطلاب المتاحين لتحديدهم، أو استخدم زر التحديد ليختار منهم ما تتسع له الشعبة.',
    'زر الإضافة يؤكد الإسناد، وإن كانت الشعبة ممتلئة فزر السعة يرفع سعتها.',
  ),
  guide: {
    title: 'دليل إسناد طلاب لشعبة',
    steps: [
      { title: '١. اختر الصف والشعبة', body: 'اختر الصف أولاً، ثم الشعبة التي تريد إضافة الطلاب إليها.' },
      { title: '٢. راجع السعة', body: 'تحت اختيار الشعبة تظهر سعتها الكلية وعدد المقاعد المشغولة والشاغرة.' },
      {
        title: '٣. حدّد الطلاب',
        body: ['اضغط كل طالب متاح تريد إضافته.', 'أو اترك زر التحديد يختار من الطلاب بقدر المقاعد الشاغرة.'],
      },
      { title: '٤. أكّد الإضافة', body: 'اضغط زر الإضافة لإسناد الطلاب المحددين إلى الشعبة.' },
      { title: '٥. إن كانت الشعبة ممتلئة', body: 'ارفع سعتها أولاً، ثم حدّد الطلاب وأضفهم.' },
    ],
  },
};

/** The administrator's screens for years, grades, sections, subjects and the timetable. */
export const AcademicAdminNavigator = stackOf<AcademicAdminRoutes>({
  AcademicAdminMenu: {
    component: AcademicAdminMenuScreen,
    title: 'الإدارة الأكاديمية',
    help: helpOf(
      '«السنة وصفوفها وشعبها»: اختر سنة لتظهر صفوفها وشعب كل صف، وأضف في مكانها شعبة، أو صفاً مع شعبه.',
      '«إنشاء سنة دراسية بصفوفها»: سنة جديدة بصفوفها وشعبها في نموذج واحد، منسوخة من السنة الجارية.',
      '«المواد وأساتذتها»: كل مادة مع أساتذتها وشعبهم، وإسناد أستاذ جديد من تحت المادة نفسها.',
    ),
    options: { header: GradientHeaderForcedBack },
  },
  YearStructure: {
    component: YearStructureScreen,
    title: 'السنة وصفوفها',
    help: helpOf(
      'اختر السنة من أعلى الشاشة.',
      'تحتها صفوف المعهد، وفي كل صف شعبه بتلك السنة وعدد طلاب كل شعبة.',
      'زر «شعبة» بجانب الصف يفتح نافذة تكتب فيها اسم شعبة، أو عدة أسماء تفصل بينها فاصلة. والزر المتقطع «صف وشعبة» في الأسفل يضيف صفاً مع شعبه إلى السنة المختارة.',
      'اضغط الشعبة لفتحها وعرض طلابها وحصصها، واضغط عليها مطوّلاً لتعديلها.',
    ),
  },
  CreateYearWithGrades: {
    component: CreateYearWithGradesScreen,
    title: 'إنشاء سنة دراسية بصفوفها',
    help: helpOf(
      'أدخل اسم السنة وتاريخَي بدايتها ونهايتها، ثم راجع الصفوف: كل صف محدد له شعب في السنة الجارية، وتبقى لها أسماؤها.',
      'ألغِ تحديد الصف الذي لن يُفتح هذه السنة، وعدّل أسماء الشعب وافصل بينها بفاصلة، واستخدم «صف جديد» لصف لم يكن موجوداً.',
      'تُنشأ السنة غير نشطة، وتفعّلها من شاشة السنوات عند بدء الدوام.',
    ),
  },
  SubjectsTeachers: {
    component: SubjectsTeachersScreen,
    title: 'المواد وأساتذتها',
    help: helpOf(
      '«حسب المادة»: كل مادة مع أساتذتها والشعب التي يدرّسها كل منهم، وزر الإضافة يُسند أستاذاً إلى المادة.',
      '«حسب الأستاذ»: كل أستاذ مع مواده وشعبه، وزر الإضافة يُسند إليه مادة.',
      'اضغط اسم المادة لتعديلها، واضغط الشعبة لتعديل إسنادها أو حذفه.',
    ),
  },
  AcademicYears: {
    component: AcademicYearsScreen,
    title: 'السنوات الدراسية',
    help: helpOf(
      'زر الإنشاء في الأسفل يضيف سنة.',
      'اضغط السنة لعرض خياراتها: تفعيلها إن لم تكن نشطة أو أرشفتها إن كانت نشطة، وتعديلها، وحذفها.',
      'السنة النشطة هي التي يعرض باقي التطبيق شعبها وطلابها، والأرشفة لا تحذف شيئاً.',
    ),
  },
  Grades: {
    component: GradesScreen,
    title: 'الصفوف',
    help: helpOf(
      'زر الإنشاء يضيف صفاً.',
      'اضغط الصف لعرض خياراته: تعديل اسمه أو حذفه.',
      'شعب الصف تُفتح من شاشة الشعب، لا من هنا.',
    ),
  },
  Sections: {
    component: SectionsScreen,
    title: 'الشعب',
    help: helpOf('اختر السنة الدراسية من الشريط في الأعلى لعرض شعب سنة أخرى.', 'اضغط الصف لعرض شعبه.'),
  },
  GradeSections: {
    component: GradeSectionsScreen,
    title: 'الشعب',
    help: helpOf('زر الإنشاء يضيف شعبة إلى هذا الصف.', 'اضغط الشعبة لعرض تفاصيلها: طلابها وإسنادات التدريس وحصصها.'),
  },
  Subjects: {
    component: SubjectsScreen,
    title: 'المواد الدراسية',
    help: helpOf('زر الإنشاء يضيف مادة.', 'اضغط المادة لعرض خياراتها: تعديل اسمها أو حذفها.'),
  },
  TeachingAssignments: {
    component: TeachingAssignmentsScreen,
    title: 'إسنادات التدريس',
    help: helpOf(
      'حقل البحث فوق القائمة يبحث بالمدرّس أو المادة أو الشعبة أو الصف.',
      'زر الإنشاء في الأسفل يربط مدرّساً بمادة وشعبة.',
      'اضغط الإسناد لعرض خياراته: تعديله أو حذفه.',
    ),
  },
  ClassSchedule: {
    component: ClassScheduleScreen,
    title: 'جدول الحصص',
    help: helpOf(
      'اختر شعبة من تحت صفّها لعرض برنامجها الأسبوعي.',
      'يعرض اللوح الأسبوع يوماً بيوم بدءاً من السبت، و«تغيير الشعبة» تعيدك إلى اختيار الشعبة.',
      'علامة الإضافة في نهاية اليوم تضيف حصة إليه، والضغط على الحصة يتيح تعديلها أو حذفها.',
    ),
  },
  SectionDetail: {
    component: SectionDetailScreen,
    title: 'الشعبة',
    help: helpOf(
      '«تعديل الشعبة» يغيّر اسمها أو سعتها، و«حذف الشعبة» يحذفها نهائياً، ويُرفض الحذف ما دام لها طلاب أو حضور أو علامات.',
      'اضغط عنوان أي مجموعة لفتحها: طلاب الشعبة، وإسناداتها، وحصصها.',
      'اضغط الطالب لنقله إلى شعبة أخرى أو إخراجه من هذه الشعبة، واضغط الإسناد أو الحصة للحذف.',
    ),
  },
  MoveStudent: {
    component: MoveStudentScreen,
    title: 'نقل طالب',
    help: helpOf('اختر من القائمة الشعبة الجديدة ضمن الصف نفسه، ثم اضغط «نقل» للتأكيد.'),
  },
  AssignStudents: { component: AssignStudentsScreen, title: 'إسناد طلاب لشعبة', help: ASSIGN_STUDENTS },
  CreateAcademicYear: {
    component: CreateAcademicYearScreen,
    title: 'سنة دراسية جديدة',
    help: helpOf('أدخل اسم السنة وتاريخ بدايتها وتاريخ نهايتها، ثم احفظ.'),
  },
  CreateGrade: { component: CreateGradeScreen, title: 'صف جديد', help: helpOf('أدخل اسم الصف، ثم احفظ.') },
  CreateSection: {
    component: CreateSectionScreen,
    title: 'شعبة جديدة',
    help: helpOf('اختر الصف وأدخل اسم الشعبة، ثم احفظ.'),
  },
  CreateSubject: { component: CreateSubjectScreen, title: 'مادة جديدة', help: helpOf('أدخل اسم المادة، ثم احفظ.') },
  CreateTeachingAssignment: {
    component: CreateTeachingAssignmentScreen,
    title: 'إسناد تدريس جديد',
    help: helpOf('اختر المدرّس، ثم المادة والشعبة، ثم احفظ.'),
  },
  CreateClassSchedule: {
    component: CreateClassScheduleScreen,
    title: 'حصة جديدة',
    help: helpOf('اختر الشعبة والمادة واليوم والوقت، ثم احفظ لتُضاف الحصة إلى الجدول.'),
  },
  EditAcademicYear: {
    component: CreateAcademicYearScreen,
    title: 'تعديل سنة دراسية',
    help: helpOf('عدّل بيانات السنة، ثم احفظ.'),
  },
  EditGrade: { component: CreateGradeScreen, title: 'تعديل صف', help: helpOf('عدّل اسم الصف، ثم احفظ.') },
  EditSection: { component: CreateSectionScreen, title: 'تعديل شعبة', help: helpOf('عدّل بيانات الشعبة، ثم احفظ.') },
  EditSubject: { component: CreateSubjectScreen, title: 'تعديل مادة', help: helpOf('عدّل اسم المادة، ثم احفظ.') },
  EditTeachingAssignment: {
    component: CreateTeachingAssignmentScreen,
    title: 'تعديل إسناد',
    help: helpOf('عدّل مدرّس هذا الإسناد أو مادته أو شعبته، ثم احفظ.'),
  },
  EditClassSchedule: {
    component: CreateClassScheduleScreen,
    title: 'تعديل حصة',
    help: helpOf('عدّل شعبة الحصة أو مادتها أو يومها أو وقتها، ثم احفظ.'),
  },
});
