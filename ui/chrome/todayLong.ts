/*
 * Builds the date from local time; `getDay` counts from Sunday as 0.
 */
import { LEVANT_MONTHS } from '../../core/months';
import { WEEKDAYS } from '../../core/weekdays';

export const todayLong = (date = new Date()) =>
  `${WEEKDAYS[date.getDay()]}، ${date.getDate()} ${LEVANT_MONTHS[date.getMonth()]} ${date.getFullYear()}`;
