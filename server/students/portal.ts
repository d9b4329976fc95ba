import type { StudentGateEvent, StudentGrades, StudentRank } from '../../features/students/records';
import { requireStudent } from '../access';
import type { Api } from '../api';
import { punchesOf } from '../attendance/readings';
import { everyone } from '../caller';
import { pageOf, pageQuery } from '../paging';

/** What families read of a student's marks, while none are kept here, and of the gate's readings. */
export function portalRoutes(api: Api): void {
  api.get('/students/:id/grades', { for: everyone }, (caller, { id }): StudentGrades => {
    requireStudent(caller, id);
    return { grades: [], weightedAverage: null, termComparison: null };
  });

  api.get('/students/:id/rank', { for: everyone }, (caller, { id }): StudentRank => {
    requireStudent(caller, id);
    return { rank: null, totalStudents: 0 };
  });

  api.get('/students/:id/gate-events', { for: everyone, query: pageQuery }, (caller, { id, query }) => {
    requireStudent(caller, id);
    return pageOf(punchesOf(caller.institute, id), query, ({ id, type, at }): StudentGateEvent => ({
      id,
      type,
      timestamp: at,
      gateDevice: { name: 'البوابة الرئيسية' },
    }));
  });
}
