import type { Feature } from '../institute';
import { auditRecords } from './records';
import { auditLogRoutes } from './routes';
import { samples } from './sample';

/** Who wrote what. It outlives the people in it. */
export const auditLog: Feature = { records: auditRecords, routes: [auditLogRoutes], samples };
