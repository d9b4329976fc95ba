import { randomUUID } from 'node:crypto';
import { notFound } from './refusal';

/** The records of one kind in one institute, in the order in which they were added. */
export class Collection<T extends { id: string }> {
  private readonly records = new Map<string, T>();
  /** For each field that was asked for, its values with their records. Lists are replaced: who holds one keeps it. */
  private readonly byField = new Map<keyof T, Map<unknown, readonly T[]>>();

  /** How many there ever were, also those removed since. */
  everAdded = 0;

  /** `missing` is what a person reads when an id leads nowhere. */
  constructor(
    private readonly idPrefix: string,
    private readonly missing = 'السجل غير موجود',
  ) {}

  all(): T[] {
    return [...this.records.values()];
  }

  /** The records with this value in this field, found without going through all of them. */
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

  /** The record, or a refusal with 404. */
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

  /** Replaces the record by a changed copy, so that what was read before stays as it was. */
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

  /** Removes every record that matches; gives how many there were. */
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
      // Its place among the records with the new value isn't known.
      else this.byField.delete(field);
    }
  }
}
