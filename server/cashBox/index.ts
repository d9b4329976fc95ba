import type { Feature } from '../institute';
import { withoutRepeats } from '../withoutRepeats';
import { cashRecords } from './records';
import { cashRoutes } from './routes';
import { samples } from './sample';

/** What comes in and goes out, by hand and from fees and payroll. */
export const cashBox: Feature = { records: cashRecords, routes: [withoutRepeats(cashRoutes)], samples };
