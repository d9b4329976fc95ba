import type { StudentGateEvent, StudentGrades, StudentRank } from '../../features/students/records';
import { requireStudent } from '../access';
import type { Api } from '../api';
import { everyone } from '../caller';
import { pageOf, pageQuery } from '../paging';

/** What families read of a student's marks and gate readings, while none are kept here. */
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
    return pageOf<StudentGateEvent>([], query);
  });
}
