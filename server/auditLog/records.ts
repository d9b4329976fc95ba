/*
 * Defines a stored log entry and makes the institute hold a collection of them, in its type as
 * well as at run time.
 */
import { Collection } from '../collection';

export type AuditRecord = {
  id: string;
  userId: string | null;
  module: string;
  action: string;
  createdAt: string;
  beforeState?: unknown;
  afterState?: unknown;
  metadata?: unknown;
};

export const auditRecords = () => ({ auditLog: new Collection<AuditRecord>('audit') });

declare module '../institute' {
  interface Institute extends ReturnType<typeof auditRecords> {}
}
