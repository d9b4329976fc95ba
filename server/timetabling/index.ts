/*
 * Ties the timetable's collections, routes and sample data into one feature. Its removal handlers
 * delete the plans, loads and hours that refer by id to a removed year, grade, section, subject or
 * person.
 */
import type { Feature } from '../institute';
import { planRoutes } from './planRoutes';
import { timetablingRecords } from './records';
import { samples } from './sample';
import { setupRoutes } from './setupRoutes';

/** Makes the school's weekly timetable and puts it into the class schedule. */
export const timetabling: Feature = {
  records: timetablingRecords,
  routes: [setupRoutes, planRoutes],
  samples,
  removes: {
    year: ({ timetablePlans }, { id }) => void timetablePlans.removeWhere((plan) => plan.academicYearId === id),
    grade: ({ gradeLoads }, { id }) => void gradeLoads.removeWhere(({ gradeId }) => gradeId === id),
    section: ({ sectionLoads }, { id }) => void sectionLoads.removeWhere(({ sectionId }) => sectionId === id),
    subject: ({ gradeLoads, sectionLoads }, { id }) =>
      [gradeLoads, sectionLoads].forEach((loads) => loads.removeWhere(({ subjectId }) => subjectId === id)),
    // These records use the teacher's account id as their own id, so no separate reference field
    // is compared.
    person: ({ teacherHours }, { accountIds }) => void teacherHours.removeWhere(({ id }) => accountIds.has(id)),
  },
};
