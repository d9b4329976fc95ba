import type { Feature } from '../institute';
import { idempotentPosts } from '../idempotentPosts';
import { cashRecords } from './records';
import { cashRoutes } from './routes';
import { samples } from './sample';

/** Income and expenses, entered by hand or by fees and payroll. */
export const cashBox: Feature = { records: cashRecords, routes: [idempotentPosts(cashRoutes)], samples };
