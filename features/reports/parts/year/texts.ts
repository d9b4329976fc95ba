import type { Percent, StatusCounts } from '../../records';

/** As the server saved it, without rounding. */
export const savedPercent = (value: Percent) => (value == null ? '—' : `${value}%`);

export const attendanceLine = ({ present, absent, late, excused }: StatusCounts) =>
  `حاضر ${present} · غائب ${absent} · متأخر ${late} · معذور ${excused}`;
