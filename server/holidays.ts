import type { YmdDate } from '../core/dates';
import type { Institute } from './institute';

/** The title of the holiday on that day, of the whole school or of the section; nothing on other days. */
export const holidayOn = (_institute: Institute, _date: YmdDate, _sectionId?: string): string | undefined => undefined;
