/*
 * Registers the routes that read and change what a timetable is computed from. A request body
 * first passes its zod schema, then the shared checks run inside withHttpErrors, and after that
 * the records are written to the institute's collections. The views of teachers and curricula are
 * derived from schoolOf on each request and not stored, so a handler calls the same helper before
 * and after its write to get the two states. Those states go to the audit log, and the later one
 * is usually the reply too.
 */
import { z } from 'zod';
import { DAYS } from '../../core/weekdays';
import { checkCurriculum, checkedSettings, checkWindows, NOT_FOUND } from '../../features/timetabling/changes';
import { feasibilityReport } from '../../features/timetabling/feasibility';
import {
  gradeCurricula,
  sectionCurriculum,
  teachersWithLoad,
  withValidDoubleSessions,
} from '../../features/timetabling/school';
import { timeToMinutes } from '../../features/timetabling/time';
import type { Api } from '../api';
import { audit } from '../audit';
import { office } from '../caller';
import type { Institute } from '../institute';
import { invalid, notFound } from '../refusal';
import { withHttpErrors } from './withHttpErrors';
import { findingsOf } from './findings';
import { pinnedIn } from './plans';
import { loadId, schoolOf, settingsOf } from './school';

const MODULE = 'جدول الدوام';
/**
 * Both parts need two digits and the hour ends at 23, so 08:00 and 23:59 pass while 8:00 and 24:00
 * are refused.
 */
const time = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/, 'الوقت غير صالح، اكتبه مثل 08:00');
/**
 * Null is accepted but must be sent: the key can't be left out of the body.
 */
const limit = z.number().int().min(0).nullable();

/**
 * Filtering DAYS by the chosen days puts them in the order of DAYS and drops duplicates, whatever
 * the client sent. The number of periods has no range here, because checkedSettings refuses a
 * value such as 13 with its own message.
 */
const settingsBody = z.object({
  workingDays: z.array(z.literal(DAYS)).transform((chosen) => DAYS.filter((day) => chosen.includes(day))),
  dayStartTime: time,
  periodDurationMinutes: z.number().int().min(5, 'مدة الحصة يجب أن تكون 5 دقائق على الأقل'),
  periodsPerDay: z.number().int(),
  defaultMaxSubjectPerDay: z.number().int().min(1, 'الحد اليومي للمادة يجب أن يكون 1 على الأقل'),
  breaks: z.array(z.object({ afterPeriod: z.number().int().min(0), minutes: z.number().int().min(1) })),
});

const availabilityBody = z.object({
  windows: z.array(z.object({ dayOfWeek: z.literal(DAYS), fromTime: time, toTime: time })),
  maxPeriodsPerDay: limit,
  maxWorkingDays: limit,
});

/**
 * Shared by the curricula of grades and sections; the grade route adds gradeId, while a section's
 * id comes from the path. A load of 0 weekly periods is valid, but maxPerDay must be at least 1
 * even then.
 */
const load = z.object({
  subjectId: z.string(),
  weeklyPeriods: z.number().int().min(0).max(200, 'عدد الحصص الأسبوعية كبير جداً'),
  maxPerDay: z.number().int().min(1).max(12),
  allowDoubleSessions: z.boolean(),
});

/** The input of a timetable: lesson times, the teachers' availability and the curriculum. */
export function setupRoutes(api: Api): void {
  api.get('/timetable/settings', { for: office }, ({ institute }) => settingsOf(institute));

  api.put('/timetable/settings', { for: ['ADMIN'], body: settingsBody }, (caller, { body }) => {
    const { institute } = caller;
    // Has to be read before the old record is removed, or the audit would lose the former values.
    const before = settingsOf(institute);
    const settings = withHttpErrors(() => checkedSettings(body));
    // A day that ends exactly at midnight passes. With 7 periods of 45 minutes and no breaks, a
    // start at 20:00 gives 1200 + 315 = 1515, which is over 1440.
    if (endOfDay(body) > 24 * 60) throw invalid('يمتد الدوام إلى ما بعد منتصف الليل');
    // The settings are a single record, so the old one makes way for the new one. This comes after
    // both checks, so that a refused request changes nothing.
    institute.timetableSettings.removeWhere(() => true);
    institute.timetableSettings.add(body);
    audit(caller, MODULE, 'تعديل الإعدادات الزمنية', { before, after: settings });
    return settings;
  });

  api.get('/timetable/availability', { for: office }, ({ institute }) => teachersWithLoad(schoolOf(institute)));

  api.get('/timetable/availability/:teacherId', { for: office }, ({ institute }, { teacherId }) =>
    teacherOf(institute, teacherId),
  );

  api.put(
    '/timetable/availability/:teacherId',
    { for: ['ADMIN'], body: availabilityBody },
    (caller, { teacherId, body }) => {
      const { institute } = caller;
      // Also answers 404 for an unknown teacher before anything is written.
      const before = teacherOf(institute, teacherId);
      withHttpErrors(() => checkWindows(body.windows));
      // The record takes the teacher's id as its own, so there is one set of hours per teacher.
      institute.teacherHours.add({ ...body, id: teacherId });
      const after = teacherOf(institute, teacherId);
      audit(caller, MODULE, 'تعديل توفّر أستاذ', { before, after });
      return after;
    },
  );

  api.get(
    '/timetable/curriculum',
    { for: office, query: z.object({ gradeId: z.string().optional() }) },
    ({ institute }, { query }) => curriculaOf(institute, query.gradeId),
  );

  api.put(
    '/timetable/curriculum',
    { for: ['ADMIN'], body: z.object({ entries: z.array(load.extend({ gradeId: z.string() })) }) },
    (caller, { body: { entries } }) => {
      const { institute } = caller;
      withHttpErrors(() => checkCurriculum(entries));
      // Entries with an unknown grade or subject are skipped without an error, and the audit lists
      // just those that were stored.
      const known = entries.filter(
        ({ gradeId, subjectId }) => institute.grades.find(gradeId) && institute.subjects.find(subjectId),
      );
      for (const entry of known) {
        // The id is built from grade and subject, so each pair has one record. Subjects that
        // aren't in the request keep their loads.
        institute.gradeLoads.add({ ...withValidDoubleSessions(entry), id: loadId(entry.gradeId, entry.subjectId) });
      }
      audit(caller, MODULE, 'تعديل المنهاج', { after: known });
      const gradeIds = new Set(entries.map(({ gradeId }) => gradeId));
      // Entries for one grade are answered with that grade alone; several grades, or an empty
      // list, give the curricula of all grades.
      return curriculaOf(institute, gradeIds.size === 1 ? [...gradeIds][0] : undefined);
    },
  );

  const ofSection = '/timetable/curriculum/sections/:sectionId';

  api.get(ofSection, { for: office }, ({ institute }, { sectionId }) => curriculumOfSection(institute, sectionId));

  api.put(ofSection, { for: ['ADMIN'], body: z.object({ entries: z.array(load) }) }, (caller, { sectionId, body }) => {
    const { institute } = caller;
    const before = curriculumOfSection(institute, sectionId);
    // Subjects that aren't sent keep their exception; the delete route below is the way to drop
    // one.
    for (const entry of body.entries) {
      institute.subjects.get(entry.subjectId);
      institute.sectionLoads.add({
        ...withValidDoubleSessions(entry),
        sectionId,
        id: loadId(sectionId, entry.subjectId),
      });
    }
    const after = curriculumOfSection(institute, sectionId);
    audit(caller, MODULE, 'تعديل منهاج شعبة', { before, after });
    return after;
  });

  api.delete(`${ofSection}/subjects/:subjectId`, { for: ['ADMIN'] }, (caller, { sectionId, subjectId }) => {
    const { institute } = caller;
    // Looks for the section's own exception, so a subject that comes from the grade's curriculum
    // gives 404 as well.
    const removed = institute.sectionLoads.find(loadId(sectionId, subjectId));
    if (!removed) throw notFound(NOT_FOUND.override);
    institute.sectionLoads.remove(removed.id);
    audit(caller, MODULE, 'إلغاء استثناء من منهاج شعبة', { before: removed });
    return curriculumOfSection(institute, sectionId);
  });

  api.post(
    '/timetable/feasibility',
    {
      for: office,
      body: z.object({ gradeIds: z.array(z.string()).optional() }),
      query: z.object({ inheritLocksFromPlanId: z.string().optional() }),
    },
    ({ institute }, { body: { gradeIds }, query: { inheritLocksFromPlanId } }) =>
      feasibilityReport(
        schoolOf(institute),
        gradeIds,
        findingsOf(institute, pinnedIn(institute, inheritLocksFromPlanId)),
      ),
  );
}

/**
 * Counts minutes from the start of the day without wrapping at midnight, so a late end shows as
 * more than 1440. 08:00 with 7 periods of 45 minutes and one break of 15 gives 480 + 315 + 15 =
 * 810, that is 13:30.
 */
const endOfDay = ({ dayStartTime, periodDurationMinutes, periodsPerDay, breaks }: z.output<typeof settingsBody>) =>
  timeToMinutes(dayStartTime) +
  periodDurationMinutes * periodsPerDay +
  breaks.reduce((sum, { minutes }) => sum + minutes, 0);

/**
 * Searches the derived list of teachers, so the id of another account, such as an admin's, isn't
 * found.
 */
function teacherOf(institute: Institute, id: string) {
  const teacher = teachersWithLoad(schoolOf(institute)).find(({ teacherId }) => teacherId === id);
  if (!teacher) throw notFound(NOT_FOUND.teacher);
  return teacher;
}

/**
 * An unknown grade gives an empty list, not a 404.
 */
const curriculaOf = (institute: Institute, gradeId?: string) =>
  gradeCurricula(schoolOf(institute)).filter((grade) => !gradeId || grade.gradeId === gradeId);

/** Works for any year, because the app also shows the sections of former ones. */
function curriculumOfSection(institute: Institute, id: string) {
  const { name, gradeId } = institute.sections.get(id);
  // Section and grade are read from the institute's collections; schoolOf supplies just the
  // grades' curriculum.
  const section = { id, name, gradeId, gradeName: institute.grades.get(gradeId).name };
  const { curriculum } = schoolOf(institute);
  return sectionCurriculum(
    section,
    curriculum,
    institute.sectionLoads.where('sectionId', id),
    institute.subjects.all(),
  );
}
