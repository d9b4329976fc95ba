/*
 * Serves the gate readings of one student in pages, each reading with its time renamed and a fixed
 * device name.
 */
import type { StudentGateEvent } from '../../features/students/records';
import { requireStudent } from '../access';
import type { Api } from '../api';
import { punchesOf } from '../attendance/readings';
import { everyone } from '../caller';
import { pageOf, pageQuery } from '../paging';

/** What families read of the gate's readings of a student. */
export function portalRoutes(api: Api): void {
  api.get('/students/:id/gate-events', { for: everyone, query: pageQuery }, (caller, { id, query }) => {
    // Comes before the readings are fetched, as the route itself is for everyone.
    requireStudent(caller, id);
    return pageOf(punchesOf(caller.institute, id), query, ({ id, type, at }): StudentGateEvent => ({
      id,
      type,
      timestamp: at,
      gateDevice: { name: 'البوابة الرئيسية' },
    }));
  });
}
