import type { Feature } from '../institute';
import { auditRecords } from './records';
import { auditLogRoutes } from './routes';
import { samples } from './sample';

/** Who changed what. Entries remain when a person is deleted. */
export const auditLog: Feature = { records: auditRecords, routes: [auditLogRoutes], samples };
