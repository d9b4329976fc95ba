/*
 * Lets the office list, add, change and remove the attendance hours of grades and sections. Writes
 * go through addRecordWrites, which gets the body's schema, the fields to store and the key that
 * must be unique. The list and the writes share one function for adding names to a policy.
 */
import { z } from 'zod';
import { DAYS } from '../../core/weekdays';
import type { AttendancePolicy } from '../../features/attendance/records';
import type { Api } from '../api';
import { office } from '../caller';
import type { Institute } from '../institute';
import { addRecordWrites } from '../recordWrites';
import { invalid } from '../refusal';
import { time } from './bodies';
import type { PolicyRecord } from './records';

/**
 * A null dayOfWeek means every day. The times are compared as text, so equal times are refused and
 * hours can't run past midnight.
 */
const policyBody = z
  .object({
    gradeId: z.string().optional(),
    sectionId: z.string().nullish(),
    dayOfWeek: z.literal(DAYS).nullable().default(null),
    startTime: time,
    endTime: time,
    lateToleranceMinutes: z.number().int().min(0).default(0),
    earlyCheckInMinutes: z.number().int().min(0).max(240, 'القيمة يجب أن تكون بين 0 و240.').default(60),
    isSchoolDay: z.boolean().default(true),
  })
  .refine(({ startTime, endTime }) => startTime < endTime, 'وقت النهاية يجب أن يكون بعد وقت البداية.');

export function policyRoutes(api: Api): void {
  api.get('/attendance-policies', { for: office, query: z.object({ gradeId: z.string() }) }, (caller, { query }) => {
    const { grades, policies } = caller.institute;
    return policies.where('gradeId', grades.get(query.gradeId).id).map((policy) => shown(caller.institute, policy));
  });

  addRecordWrites(api, {
    path: '/attendance-policies',
    for: office,
    module: 'سياسة الدوام',
    collection: ({ policies }) => policies,
    body: policyBody,
    /** An update can't move a policy to another grade or section. */
    fields: ({ grades, sections }, body, before) => {
      if (before) return { ...body, gradeId: before.gradeId, sectionId: before.sectionId };
      const gradeId = grades.get(body.gradeId ?? '').id;
      // Null, not undefined, marks a policy for the whole grade, because policyFor compares with
      // null strictly.
      const sectionId = body.sectionId ?? null;
      // policyFor matches grade and section together, so a policy with a section of another grade
      // would never apply.
      if (sectionId && sections.get(sectionId).gradeId !== gradeId) throw invalid('الشعبة ليست من هذا الصف');
      return { ...body, gradeId, sectionId };
    },
    unique: {
      // An every-day policy and one for Thursday can share a scope, as null and 4 differ. Two for
      // the same day can't: policyFor would use just the first it finds.
      by: ({ gradeId, sectionId, dayOfWeek }) => [gradeId, sectionId, dayOfWeek],
      taken: 'توجد سياسة دوام لهذا اليوم في هذا النطاق',
    },
    shown,
  });
}

const shown = ({ grades, sections }: Institute, policy: PolicyRecord): AttendancePolicy => ({
  ...policy,
  grade: { name: grades.get(policy.gradeId).name },
  section: policy.sectionId ? { name: sections.get(policy.sectionId).name } : null,
});
