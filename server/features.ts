import { academic } from './academic';
import { accounts } from './accounts';
import { assessments } from './assessments';
import { attendance } from './attendance';
import { auditLog } from './auditLog';
import { behavioralNotes } from './behavioralNotes';
import { calendar } from './calendar';
import { cashBox } from './cashBox';
import { fees } from './fees';
import { gate } from './gate';
import type { Feature } from './institute';
import { notifications } from './notifications';
import { papers } from './papers';
import { payroll } from './payroll';
import { reports } from './reports';
import { students } from './students';
import { timetabling } from './timetabling';

/**
 * What the institute server consists of. A new feature is a folder and a line here:
 *
 * - `records.ts`: the types that it keeps, its collections, and their declaration as a part of `Institute`;
 * - `routes.ts`: `api.get('/fees/:id', { for: staff, query }, ({ institute }, { id }) => …)`, each with who may call;
 *   `addRecordWrites` adds the usual three writes, `requireStudent` and `requireSection` know whose is whose;
 * - `sample.ts`: what it adds to the made-up schools, with fixed ids and dates from the clock;
 * - `index.ts`: the `Feature` made of these, with what it deletes along with a person, a section, a subject, a grade
 *   or a year, and what keeps one from being deleted.
 *
 * The samples are made in this order, so a feature stands after those whose records it builds on. In the large school,
 * `manara`, records are made by rule: `drawsFor('fees')` of `sample/draws.ts` gives a feature chance of its own, which
 * changes nobody else's.
 */
export const features: Feature[] = [
  accounts,
  academic,
  students,
  calendar,
  gate,
  attendance,
  timetabling,
  assessments,
  behavioralNotes,
  papers,
  fees,
  cashBox,
  payroll,
  notifications,
  reports,
  auditLog,
];
