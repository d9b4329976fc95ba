import type { z } from 'zod';
import type { Role } from '../core/session/records';
import type { Api } from './api';
import { audit } from './audit';
import type { Collection } from './collection';
import type { Institute, Removable } from './institute';
import { conflict } from './refusal';
import { removeWith } from './removal';

type Writes<T extends { id: string }, Body extends z.ZodType> = {
  path: string;
  /** Who may write. */
  for: Role[];
  /** What the audit log calls these records. */
  module: string;
  collection: (institute: Institute) => Collection<T>;
  /** Of a whole record: fields that are left out get their default, also when a record is changed. */
  body: Body;
  /** Checks the body against other records; `before` is the record that it changes. Without it the body is the record. */
  fields?: (institute: Institute, body: z.output<Body>, before?: T) => Omit<T, 'id'>;
  /** No two records agree in all of this; whoever adds a second one reads the text. */
  unique?: { by: (record: T) => unknown[]; taken: string };
  /** The record as the app gets it, if it isn't kept so. */
  shown?: (institute: Institute, record: T) => unknown;
  afterChange?: (institute: Institute, record: T) => void;
  /** What other features know these records as, when they have a say in their removal. */
  kind?: keyof Removable;
};

/** Adding, changing and removing records of one kind. */
export function addRecordWrites<T extends { id: string }, Body extends z.ZodType>(
  api: Api,
  writes: Writes<T, Body>,
): void {
  const { path, module, collection, body, unique, kind } = writes;
  const fields = (institute: Institute, asked: z.output<Body>, before?: T) => {
    const record = (writes.fields?.(institute, asked, before) ?? asked) as T;
    if (unique) {
      const own = JSON.stringify(unique.by(record));
      const isSame = (other: T) => other.id !== before?.id && JSON.stringify(unique.by(other)) === own;
      if (collection(institute).all().some(isSame)) throw conflict(unique.taken);
    }
    return record;
  };
  const shown: typeof writes.shown = writes.shown ?? ((_institute, record) => record);

  api.post(path, { for: writes.for, body }, (caller, asked) => {
    const { institute } = caller;
    const added = collection(institute).add(fields(institute, asked.body as z.output<Body>));
    audit(caller, module, 'إضافة', { after: added });
    asked.reply.code(201);
    return shown(institute, added);
  });

  api.patch(`${path}/:id`, { for: writes.for, body }, (caller, asked) => {
    const { institute } = caller;
    const before = collection(institute).get(asked.id);
    const after = collection(institute).change(before.id, fields(institute, asked.body as z.output<Body>, before));
    writes.afterChange?.(institute, after);
    audit(caller, module, 'تعديل', { before, after });
    return shown(institute, after);
  });

  api.delete(`${path}/:id`, { for: writes.for }, (caller, { id }) => {
    const { institute } = caller;
    const removed = collection(institute).get(id);
    if (kind) removeWith(institute, kind, removed as never);
    collection(institute).remove(id);
    audit(caller, module, 'حذف', { before: removed });
  });
}
