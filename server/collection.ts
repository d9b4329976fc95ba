import { randomUUID } from 'node:crypto';
import { notFound } from './refusal';

/** The records of one kind in one institute, in the order in which they were added. */
export class Collection<T extends { id: string }> {
  private readonly records = new Map<string, T>();
  /**
   * Indexes by field, each created at the first search. Changes replace the lists in them, so callers may keep a list.
   */
  private readonly byField = new Map<keyof T, Map<unknown, readonly T[]>>();

  /** The number of records ever added, including those removed since. */
  everAdded = 0;

  /** `missing` is the error text for an unknown id. */
  constructor(
    private readonly idPrefix: string,
    private readonly missing = 'السجل غير موجود',
  ) {}

  all(): T[] {
    return [...this.records.values()];
  }

  /** The records with this value in this field. Uses an index. */
  where<Field extends keyof T>(field: Field, value: T[Field]): readonly T[] {
    let byValue = this.byField.get(field);
    if (!byValue) {
      const lists = new Map<unknown, T[]>();
      for (const record of this.records.values()) {
        const alike = lists.get(record[field]);
        if (alike) alike.push(record);
        else lists.set(record[field], [record]);
      }
      this.byField.set(field, (byValue = lists));
    }
    return byValue.get(value) ?? [];
  }

  find(id: string | null | undefined): T | undefined {
    return id ? this.records.get(id) : undefined;
  }

  /** Returns the record. Throws a 404 if there is none. */
  get(id: string): T {
    const record = this.records.get(id);
    if (!record) throw notFound(this.missing);
    return record;
  }

  add(record: Omit<T, 'id'> & { id?: string }): T {
    const added = { ...record, id: record.id ?? `${this.idPrefix}-${randomUUID()}` } as T;
    this.put(added);
    this.everAdded += 1;
    return added;
  }

  /** Replaces the record by a changed copy. Records are immutable. */
  change(id: string, fields: Partial<Omit<T, 'id'>>): T {
    const changed = { ...this.get(id), ...fields };
    this.put(changed);
    return changed;
  }

  remove(id: string): void {
    const record = this.records.get(id);
    if (!record) return;
    this.records.delete(id);
    for (const [field, byValue] of this.byField) {
      const alike = byValue.get(record[field])!;
      byValue.set(
        record[field],
        alike.filter((one) => one !== record),
      );
    }
  }

  /** Removes all matching records. Returns their number. */
  removeWhere(matches: (record: T) => boolean): number {
    const gone = this.all().filter(matches);
    gone.forEach(({ id }) => this.remove(id));
    return gone.length;
  }

  private put(record: T): void {
    const before = this.records.get(record.id);
    this.records.set(record.id, record);
    for (const [field, byValue] of this.byField) {
      const value = record[field];
      const alike = byValue.get(value) ?? [];
      if (!before) byValue.set(value, [...alike, record]);
      else if (before[field] === value) byValue.set(value, alike.with(alike.indexOf(before), record));
      // The record's position in the list of its new value is unknown, so the index is dropped and created anew.
      else this.byField.delete(field);
    }
  }
}
