/*
 * Lets the office maintain the assessment types and the edit window, which others can read. One
 * route both creates and changes types, and requireUnused blocks a new input mode or a removal
 * once a type has assessments. A new window also applies to marks already entered, since
 * isEditWindowOver reads the setting at each check.
 */
import { z } from 'zod';
import type { AssessmentType } from '../../features/assessments/records';
import type { Api } from '../api';
import { audit } from '../audit';
import { everyone, office, staff } from '../caller';
import type { Institute } from '../institute';
import { nameText } from '../parse';
import { conflict } from '../refusal';

const MODULE = 'أنواع التقييم';

/**
 * The weight is a fraction, although its messages speak of 0 to 100: 30 percent is sent as 0.3.
 */
const typeBody = z.object({
  name: nameText('اسم النوع مطلوب'),
  inputMode: z.enum(['SCORE', 'RATING']).optional(),
  defaultMaxScore: z.number('العلامة العظمى رقم').positive('العلامة العظمى رقم أكبر من صفر').optional(),
  weight: z.number('الوزن رقم').min(0, 'الوزن نسبة من 0 إلى 100').max(1, 'الوزن نسبة من 0 إلى 100').optional(),
  teacherCanEnter: z.boolean().optional(),
  sortOrder: z.number().int().optional(),
});

/**
 * With 0 hours a teacher's window is over as soon as the mark is entered; 1440 hours are 60 days.
 */
const settingsBody = z.object({
  editWindowHours: z
    .int('المهلة عدد صحيح من الساعات')
    .min(0, 'المهلة من 0 إلى 1440 ساعة')
    .max(1440, 'المهلة من 0 إلى 1440 ساعة'),
});

/** What kinds of assessments the institute has, and how long their marks may be changed. */
export function typeRoutes(api: Api): void {
  api.get('/assessment-types', { for: staff }, ({ institute }) =>
    institute.assessmentTypes.all().sort((a, b) => a.sortOrder - b.sortOrder),
  );

  // An upsert: types are identified by their name.
  api.post('/assessment-types', { for: office, body: typeBody }, (caller, { body, reply }) => {
    const { assessmentTypes } = caller.institute;
    const before = assessmentTypes.where('name', body.name)[0];
    if (before) {
      // A score such as 17 of 20 would turn into the lowest rating.
      if (body.inputMode && body.inputMode !== before.inputMode) {
        requireUnused(caller.institute, before, 'تغيير طريقة تقييم');
      }
      const after = assessmentTypes.change(before.id, body);
      audit(caller, MODULE, 'تعديل', { before, after });
      return after;
    }
    const defaults = { inputMode: 'SCORE' as const, defaultMaxScore: 100, weight: null, teacherCanEnter: true };
    // Puts a new type fifth after the four standard ones, unless the body, spread last, brings its
    // own order.
    const sortOrder = assessmentTypes.all().length + 1;
    const after = assessmentTypes.add({ ...defaults, sortOrder, ...body });
    audit(caller, MODULE, 'إضافة', { after });
    reply.code(201);
    return after;
  });

  api.delete('/assessment-types/:id', { for: office }, (caller, { id }) => {
    const { assessmentTypes } = caller.institute;
    const before = assessmentTypes.get(id);
    // Assessments look their type up by id to show its name, so one in use has to stay.
    requireUnused(caller.institute, before, 'حذف');
    assessmentTypes.remove(id);
    audit(caller, MODULE, 'حذف', { before });
  });

  api.get('/assessment-settings', { for: everyone }, ({ institute }) => institute.assessmentSettings);

  api.patch('/assessment-settings', { for: office, body: settingsBody }, (caller, { body }) => {
    const { institute } = caller;
    const before = institute.assessmentSettings;
    // Builds a new object instead of changing the old one, so `before` still holds the former
    // settings for the audit entry.
    institute.assessmentSettings = { ...before, ...body };
    audit(caller, 'إعدادات التقييم', 'تعديل', { before, after: institute.assessmentSettings });
    return institute.assessmentSettings;
  });
}

/**
 * One assessment is enough, from any year, archived ones included. The `change` text is worked
 * into the message.
 */
function requireUnused({ assessments }: Institute, { id, name }: AssessmentType, change: string): void {
  if (assessments.where('assessmentTypeId', id).length > 0) {
    throw conflict(`لا يمكن ${change} نوع «${name}» لأن له تقييمات`);
  }
}
