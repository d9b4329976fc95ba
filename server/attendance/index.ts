/*
 * Gathers attendance into one feature object: collections, routes, samples, the saving of ended
 * days, and what becomes of attendance when other records are removed. The check under
 * preventsRemoval answers with a refusal text or false. The functions under removes delete or
 * count what depends on the removed records, and some return counts by kind.
 */
import type { Feature } from '../institute';
import { saveEndedDays } from './endedDays';
import { dayRoutes } from './dayRoutes';
import { hasWords } from './heldLessons';
import { lessonRoutes } from './lessonRoutes';
import { policyRoutes } from './policyRoutes';
import { attendanceRecords } from './records';
import { attendanceRoutes } from './routes';
import { samples } from './sample';
import { staffRoutes } from './staffRoutes';

export const attendance: Feature = {
  records: attendanceRecords,
  routes: [attendanceRoutes, lessonRoutes, dayRoutes, policyRoutes, staffRoutes],
  samples,
  saveEnded: saveEndedDays,
  preventsRemoval: {
    section: ({ attendance, heldLessons }, { id }) =>
      (attendance.where('sectionId', id).length > 0 || heldLessons.where('sectionId', id).some(hasWords)) &&
      'لا يمكن حذف شعبة لها سجلات حضور',
  },
  removes: {
    person: ({ attendance, heldLessons, punches, staffDays }, { accountIds, studentIds }) => {
      const isTheirs = (id: string) => studentIds.has(id) || accountIds.has(id);
      staffDays.removeWhere(({ teacherId }) => accountIds.has(teacherId));
      const without = <Word>(words: Readonly<Record<string, Word>>) =>
        Object.fromEntries(Object.entries(words).filter(([id]) => !studentIds.has(id)));
      let words = 0;
      // A missing seen stays missing, because lessonRows takes that as not judged yet and derives
      // statuses live, while an empty object counts as judged. Saved words of a, b and c without b
      // leave two, so 3 - 2 adds 1 to the count.
      for (const { id, saved, seen } of heldLessons.all()) {
        if (![saved, seen ?? {}].some((known) => [...studentIds].some((studentId) => studentId! in known))) continue;
        const left = heldLessons.change(id, { saved: without(saved), seen: seen && without(seen) });
        words += Object.keys(saved).length - Object.keys(left.saved).length;
      }
      return {
        attendanceRecords: attendance.removeWhere(({ studentId }) => studentIds.has(studentId)) + words,
        gateEvents: punches.removeWhere(({ personId }) => !!personId && isTheirs(personId)),
      };
    },
    // Saved lessons stay, with their attendance.
    lessons: ({ heldLessons }, lessons) => {
      const saved = lessons.flatMap(({ id }) => heldLessons.where('lessonId', id).map((held) => held.saved));
      // Two held lessons with 20 and 18 saved words give 38. The gate's verdicts in seen aren't
      // counted.
      const detachedAttendanceRecords = saved.reduce((sum, words) => sum + Object.keys(words).length, 0);
      return { detachedAttendanceRecords };
    },
    grade: ({ policies }, { id }) => void policies.removeWhere(({ gradeId }) => gradeId === id),
    // Held lessons that hasWords turns down don't block the removal above, so they have to go here
    // along with the section's own policies.
    section: ({ heldLessons, policies }, { id }) =>
      [heldLessons, policies].forEach((records) => records.removeWhere(({ sectionId }) => sectionId === id)),
  },
};
