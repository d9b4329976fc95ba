import type { FastifyInstance } from 'fastify';
import { audit } from './audit';
import { type ById, requireRole } from './caller';
import type { Collection } from './collection';
import type { Institute } from './data/records';

type Writes<T extends { id: string }> = {
  path: string;
  /** What the audit log calls these records. */
  module: string;
  collection: (institute: Institute) => Collection<T>;
  /** Checks a body, which always holds the whole record; `before` is the record that it changes. */
  fields: (institute: Institute, body: unknown, before?: T) => Omit<T, 'id'>;
  /** The record as the app gets it. */
  shown: (institute: Institute, record: T) => object;
  afterChange?: (institute: Institute, record: T) => void;
  /** Refuses what must stay, and removes what goes with the record. */
  beforeRemoval?: (institute: Institute, record: T) => void;
};

/** Adding, changing and removing records of the school's structure, which its administration does. */
export function addRecordWrites<T extends { id: string }>(app: FastifyInstance, writes: Writes<T>): void {
  const { path, module, collection, fields, shown } = writes;

  app.post(path, async (request, reply) => {
    const caller = requireRole(request, 'ADMIN', 'SECRETARY');
    const { institute } = caller;
    const added = collection(institute).add(fields(institute, request.body));
    audit(caller, module, 'إضافة', { after: added });
    return reply.code(201).send(shown(institute, added));
  });

  app.patch<ById>(`${path}/:id`, async (request) => {
    const caller = requireRole(request, 'ADMIN', 'SECRETARY');
    const { institute } = caller;
    const before = collection(institute).get(request.params.id);
    const after = collection(institute).change(before.id, fields(institute, request.body, before) as Partial<T>);
    writes.afterChange?.(institute, after);
    audit(caller, module, 'تعديل', { before, after });
    return shown(institute, after);
  });

  app.delete<ById>(`${path}/:id`, async (request, reply) => {
    const caller = requireRole(request, 'ADMIN', 'SECRETARY');
    const { institute } = caller;
    const removed = collection(institute).get(request.params.id);
    writes.beforeRemoval?.(institute, removed);
    collection(institute).remove(removed.id);
    audit(caller, module, 'حذف', { before: removed });
    return reply.code(204).send();
  });
}
