import { randomUUID } from 'node:crypto';
import { notFound } from './refusal';

/** The records of one kind in one institute, in the order in which they were added. */
export class Collection<T extends { id: string }> {
  private readonly records = new Map<string, T>();

  /** `missing` is what a person reads when an id leads nowhere. */
  constructor(
    private readonly idPrefix: string,
    private readonly missing = 'السجل غير موجود',
  ) {}

  all(): T[] {
    return [...this.records.values()];
  }

  find(id: string | null | undefined): T | undefined {
    return id ? this.records.get(id) : undefined;
  }

  /** The record, or a refusal with 404. */
  get(id: string): T {
    const record = this.records.get(id);
    if (!record) throw notFound(this.missing);
    return record;
  }

  add(record: Omit<T, 'id'> & { id?: string }): T {
    const added = { ...record, id: record.id ?? `${this.idPrefix}-${randomUUID()}` } as T;
    this.records.set(added.id, added);
    return added;
  }

  /** Replaces the record by a changed copy, so that what was read before stays as it was. */
  change(id: string, fields: Partial<Omit<T, 'id'>>): T {
    const changed = { ...this.get(id), ...fields };
    this.records.set(id, changed);
    return changed;
  }

  remove(id: string): void {
    this.records.delete(id);
  }

  /** Removes every record that matches; gives how many there were. */
  removeWhere(matches: (record: T) => boolean): number {
    const gone = this.all().filter(matches);
    gone.forEach((record) => this.records.delete(record.id));
    return gone.length;
  }
}
