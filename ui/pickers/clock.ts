import { formatTime12, toHHMM, type HhmmTime } from '../../core/dates';

/** A time as the wheels show it: hours from 1 to 12, and the half of the day. */
export interface ClockTime {
  hour: number;
  minute: number;
  afternoon: boolean;
}

const START_OF_SCHOOL: ClockTime = { hour: 8, minute: 0, afternoon: false };

export function clockTimeOf(value?: string | null): ClockTime {
  const [hour, minute] = (value || ':').split(':').map((part) => (part ? Number(part) : NaN));
  if (Number.isNaN(hour! + minute!)) return START_OF_SCHOOL;
  return { hour: hour! % 12 || 12, minute: minute!, afternoon: hour! >= 12 };
}

export const toHM = ({ hour, minute, afternoon }: ClockTime): HhmmTime =>
  toHHMM((hour % 12) + (afternoon ? 12 : 0), minute);

/** "1:05 م"; a text that is no time reads as the hour at which the wheels start. */
export const formatChalkTime = (value?: string | null) => formatTime12(toHM(clockTimeOf(value)));
