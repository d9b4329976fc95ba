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
  /** Describes a whole record: in an update, omitted fields get their defaults too. */
  body: Body;
  /**
   * Converts the body into a record and checks it against others. `before` is the record to update. By default the body
   * is the record.
   */
  fields?: (institute: Institute, body: z.output<Body>, before?: T) => Omit<T, 'id'>;
  /** A unique constraint, with the error text for a duplicate. */
  unique?: { by: (record: T) => unknown[]; taken: string };
  /** Converts a record into the form that the app gets, if that differs. */
  shown?: (institute: Institute, record: T) => unknown;
  afterChange?: (institute: Institute, record: T, before: T) => void;
  /** The kind of record, if other features are concerned by its deletion. */
  kind?: keyof Removable;
};

/** Adds the routes that create, update and delete records of one kind. */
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
    writes.afterChange?.(institute, after, before);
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
