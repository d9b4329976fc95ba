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
 * The features of the institute server. A new one is a folder and a line here:
 *
 * - `records.ts`: the types and collections that it stores, declared as a part of `Institute`;
 * - `routes.ts`: `api.get('/fees/:id', { for: staff, query }, ({ institute }, { id }) => …)`, each with its roles;
 *   `addRecordWrites` adds the usual three writes, `requireStudent` and `requireSection` check access;
 * - `sample.ts`: the sample data of each institute, with fixed ids and dates relative to the clock;
 * - `index.ts`: the `Feature` made of these, with what it deletes along with a person, a section, a subject, a grade
 *   or a year, and what prevents such a deletion.
 *
 * The sample data is created in this order, so a feature must come after those that it builds on. In the large school,
 * `manara`, it is generated: `seededRandom('fees')` gives a feature random numbers of its own, so that a change doesn't
 * affect the others.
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
