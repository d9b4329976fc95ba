/*
 * Builds the navigation stack for timetabling: each key is a route name, mapped to its screen, its
 * title and the help text for it. A title is either fixed text or a function of the values the
 * route was opened with, as for one teacher or one section. `SectionLinks`, for instance,
 * navigates to `SectionCurriculum` with a section's id and name, and the name ends up in the
 * title. The home entry alone has a step-by-step guide and replaces the header through `options`.
 * The help texts describe behaviour and quote button labels that live in the screens and parts, so
 * a change there has to be repeated here.
 */
import { GradientHeaderForcedBack, type HelpEntry, helpOf } from '../../ui/chrome';
import { stackOf } from '../../ui/navigators';
import type { TimetablingRoutes } from './routes';
import { CurriculumScreen } from './screens/CurriculumScreen';
import { GenerateScreen } from './screens/GenerateScreen';
import { PlanEditScreen } from './screens/PlanEditScreen';
import { PlansListScreen } from './screens/PlansListScreen';
import { PlanViewScreen } from './screens/PlanViewScreen';
import { SectionCurriculumScreen } from './screens/SectionCurriculumScreen';
import { TeacherAvailabilityEditScreen } from './screens/TeacherAvailabilityEditScreen';
import { TeacherAvailabilityListScreen } from './screens/TeacherAvailabilityListScreen';
import { TimetableHomeScreen } from './screens/TimetableHomeScreen';
import { TimetableSettingsScreen } from './screens/TimetableSettingsScreen';

/**
 * Help for the home screen, kept apart because it adds a `guide` to the lines made by `helpOf`.
 * The guide follows the order in which the work has to happen: time settings, teachers'
 * availability, curriculum, generation, then editing and approval. A step's number is typed into
 * its title, so inserting or moving a step means renumbering the others by hand. A `body` is one
 * string or a list of strings. `guide` stands after the spread, so it would win over a `guide`
 * coming from `helpOf`.
 */
const HOME: HelpEntry = {
  ...helpOf(
    'تعرض الشاشة جاهزية المعطيات قبل التوليد: الإعدادات الزمنية وتوفّر الأساتذة واكتمال المنهاج.',
    'البطاقة ذات الشارة الحمراء تعني أن التوليد سيفشل، واضغطها لتصل إلى السبب.',
    'اضغط «توليد جدول جديد» بعد ضبط المعطيات، أو «كل الخطط» لتصفّح الخطط السابقة.',
  ),
  guide: {
    title: 'دليل توليد جدول الدوام',
    steps: [
      {
        title: '١. اضبط الإعدادات الزمنية',
        body: 'أيام الدوام وبدايته ومدة الحصة وعدد الحصص والاستراحات، ثم راجع معاينة الخانات أسفل شاشة الإعدادات.',
      },
      {
        title: '٢. راجع توفّر الأساتذة',
        body: [
          'الأستاذ الذي بلا نوافذ متوفّر كل الأيام.',
          'عالج كل أستاذ عليه شارة حمراء: عبؤه يتجاوز توفّره، وذلك يُفشل التوليد.',
        ],
      },
      {
        title: '٣. أدخل المنهاج',
        body: [
          'لكل صف عدد الحصص الأسبوعية لكل مادة.',
          'اقبل الاقتراحات المستخرجة من الجدول الحالي بضغطة واحدة، وراقب شريط التوازن أعلى التبويب.',
        ],
      },
      {
        title: '٤. ولّد الجدول',
        body: ['يجري فحص الجدوى أولاً، ولكل خطأ أحمر زر «إصلاح» يوصلك إلى مكان إصلاحه.', 'التوليد يستغرق 10–60 ثانية.'],
      },
      {
        title: '٥. عدّل ثم اعتمد',
        body: [
          'انقر حصة ثم خانة خضراء لنقلها، وثبّت ما تريد بضغطة مطوّلة.',
          '«اعتماد النسخة النهائية» يكتب الجدول في جدول الحصص.',
        ],
      },
    ],
  },
};

/** Prepares, generates, edits and publishes the school's timetable. */
export const TimetablingAdminNavigator = stackOf<TimetablingRoutes>({
  TimetableHome: {
    component: TimetableHomeScreen,
    title: 'توليد جدول الدوام',
    help: HOME,
    options: { header: GradientHeaderForcedBack },
  },
  TimetableSettings: {
    component: TimetableSettingsScreen,
    title: 'الإعدادات الزمنية',
    help: helpOf(
      'حدّد أيام الدوام وبدايته ومدة الحصة وعددها في اليوم، وأضف استراحات بين الحصص.',
      'بعد الحفظ تعرض «معاينة الخانات» في الأسفل أوقات كل حصة كما يحسبها الخادم، فراجعها.',
    ),
  },
  TeacherAvailabilityList: {
    component: TeacherAvailabilityListScreen,
    title: 'توفّر الأساتذة',
    help: helpOf(
      '🟢 متوفّر بالكامل · 🟡 لديه نوافذ توفّر محدّدة · 🔴 عبؤه يتجاوز توفّره.',
      'أصحاب الشارة الحمراء في أعلى القائمة دائماً لأنهم يُفشلون التوليد، فعالجهم أولاً.',
      'ابحث بالاسم أو استخدم فلتر «ذوو القيود فقط»، واضغط الأستاذ لتعديل توفّره.',
    ),
  },
  TeacherAvailabilityEdit: {
    component: TeacherAvailabilityEditScreen,
    // The title is the teacher's own name, so that someone editing several teachers in turn can
    // see whose windows are open. `??` falls back to the general title only when the name is null
    // or undefined; an empty name would be kept and leave the title blank.
    title: ({ teacherName }) => teacherName ?? 'توفّر الأستاذ',
    help: helpOf(
      'اترك «متوفّر كل الأيام كاملةً» محدّداً إن لم يكن للأستاذ قيد، وهو الوضع الافتراضي.',
      'أو ألغِ تحديده وأضف نوافذ: يوم ومن ساعة إلى ساعة، ويُسمح بعدة نوافذ في اليوم.',
      'راقب «المتوفّر» في الأعلى، فهو يتغيّر مع كل تعديل: يجب ألا يقل عن عبء الأستاذ.',
      'الحفظ يستبدل كل نوافذ الأستاذ بما هو معروض.',
    ),
  },
  Curriculum: {
    component: CurriculumScreen,
    title: 'المنهاج',
    help: helpOf(
      'اختر تبويب الصف، ثم أدخل عدد الحصص الأسبوعية لكل مادة.',
      'راقب شريط التوازن فوق القائمة: «متوازن»، أو «عجز» بالأحمر حين يتجاوز المطلوب عدد الخانات.',
      'اضغط «قبول» بجانب الاقتراح المستخرج من الجدول الحالي، أو «قبول كل الاقتراحات» لقبولها معاً.',
      '«يُسمح بحصتين متتاليتين» لا يُفعَّل إلا حين يكون الحد اليومي 2 فأكثر.',
      'حفظ واحد يشمل كل الصفوف، ولا حاجة إلى حفظ كل تبويب وحده.',
    ),
  },
  SectionCurriculum: {
    component: SectionCurriculumScreen,
    // `SectionLinks` passes `sectionName` along with the id, so the title doesn't have to wait for
    // the section to load. The test is for truthiness, because the name is set inside a phrase: a
    // missing or empty name gives the general title instead of a phrase that ends in nothing. A
    // section named "A" gives «منهاج شعبة A».
    title: ({ sectionName }) => (sectionName ? `منهاج شعبة ${sectionName}` : 'منهاج الشعبة'),
    help: helpOf(
      'ترث كل مادة حصصها من منهاج الصف ما لم تُغيَّر هنا.',
      'تغيير أي قيمة يجعلها استثناءً لهذه الشعبة وحدها، كأن تتقاسم الشعب مادةً بشكل مختلف.',
      'اكتب 0 لإسقاط مادة عن هذه الشعبة رغم وجودها في منهاج الصف.',
      '«إلغاء الاستثناء» يعيد المادة إلى وراثة منهاج الصف.',
    ),
  },
  Generate: {
    component: GenerateScreen,
    title: 'توليد الجدول',
    help: helpOf(
      'يجري فحص الجدوى تلقائياً عند الدخول: ❌ يمنع التوليد، و⚠️ تنبيه لا يمنعه.',
      'لكل ❌ زر «إصلاح» يفتح الشاشة التي تُصلَح فيها المشكلة.',
      'لا حاجة إلى انتظار الصفوف غير الجاهزة: اختر صفاً عليه ✅ وولّده وحده، واعتماده لا يمسّ جدول بقية الصفوف.',
      'اختر زمن التحسين واضغط «توليد الجدول»، ولا تُغلق الشاشة أثناء التوليد.',
    ),
  },
  PlanView: {
    component: PlanViewScreen,
    title: 'الجدول المولَّد',
    help: helpOf(
      'بدّل بين «حسب الشعبة» و«حسب الأستاذ» في الأعلى، ثم اختر الشعبة أو الأستاذ واليوم.',
      'فجوات الأستاذ بين حصصه لا تظهر إلا في العرض حسب الأستاذ، فراجعها قبل الاعتماد.',
      'الخانة «⬚ فراغ» في جدول شعبة أمر عادي وليست خطأ.',
      'افتح «جودة الجدول» في الأسفل واضغط «عرض» بجانب أي بند لتنتقل إلى موضعه.',
      '«تصدير PDF» يُخرج الجدول بترويسة المعهد للطباعة أو المشاركة: شعبة أو كل الشعب، أستاذ أو كل الأساتذة. والمسودة تُطبع بعلامة «مسودة».',
    ),
  },
  PlanEdit: {
    component: PlanEditScreen,
    title: 'تعديل الجدول',
    help: helpOf(
      'انقر حصة لتحديدها: تُضاء الخانات الصالحة بالأخضر، والخانة الرمادية تشرح سبب رفضها عند نقرها.',
      'انقر خانة خضراء لنقل الحصة إليها، وتُظهر الكلفة في الشريط العلوي أثر النقل فوراً.',
      'اضغط مطوّلاً على حصة لتثبيتها 📌 أو للتراجع عن آخر نقلة.',
      '«إعادة توليد مع الحفاظ على المثبّتات» تُبقي كل ما ثبّتّه في مكانه.',
      '«اعتماد النسخة النهائية» يكتب الجدول في جدول الحصص، ولا تعديل بعده.',
    ),
  },
  PlansList: {
    component: PlansListScreen,
    title: 'كل الخطط',
    help: helpOf(
      'اضغط أي خطة لعرض جدولها، و«معتمدة» تدل على المكتوبة حالياً في جدول الحصص.',
      'لا يُحذف إلا المسودّات، أما الخطة المعتمدة فمحميّة.',
    ),
  },
});
