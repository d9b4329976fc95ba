import { isBrandAlarming, theme, type ThemeColors } from '../../core/theme/engine';
import type { StatusTone } from '../../ui';
import { ATTENDANCE_COLOR } from '../../ui/charts/palette';
import { type AttendanceStatus, STATUSES } from './records';

interface StatusLook {
  label: string;
  tone: StatusTone;
  /** The fixed colour for charts. */
  chart: string;
  /** Colours of the theme: the background of the selected status, and the pale one of the others. */
  themed: readonly [solid: keyof ThemeColors, soft: keyof ThemeColors];
}

const { present, late, absent, excused } = ATTENDANCE_COLOR;

export const STATUS_LOOKS: Record<AttendanceStatus, StatusLook> = {
  PRESENT: {
    label: 'حاضر',
    tone: 'success',
    chart: present,
    get themed(): StatusLook['themed'] {
      return isBrandAlarming() ? ['success', 'successSoft'] : ['primary', 'primarySoft'];
    },
  },
  LATE: { label: 'متأخر', tone: 'warning', chart: late, themed: ['warning', 'warningSoft'] },
  ABSENT: { label: 'غائب', tone: 'danger', chart: absent, themed: ['danger', 'dangerSoft'] },
  EXCUSED: { label: 'بعذر', tone: 'neutral', chart: excused, themed: ['ink2', 'line'] },
};

type MaybeStatus = AttendanceStatus | null | undefined;

/** Undefined for a status that this version of the app doesn't know. */
const lookOf = (status: MaybeStatus): StatusLook | undefined => (status ? STATUS_LOOKS[status] : undefined);

export const statusLabel = (status: MaybeStatus) => lookOf(status)?.label;
export const statusTone = (status: MaybeStatus): StatusTone => lookOf(status)?.tone ?? 'neutral';
export const statusColor = (status: MaybeStatus) => lookOf(status)?.chart;

/** The status that the gate device has derived. */
export const deviceBadge = (status: MaybeStatus) => ({
  label: `الجهاز: ${statusLabel(status) ?? 'لا بيانات'}`,
  tone: statusTone(status),
});

/** The colour at 10% opacity. */
export const paleOf = (chart: string) => `${chart}1a`;

/** The two sets of colours for the status picker. */
export const pickerColors = {
  chart: (status: AttendanceStatus) => {
    const { chart } = STATUS_LOOKS[status];
    return { solid: chart, soft: paleOf(chart) };
  },
  themed: (status: AttendanceStatus) => {
    const [solid, soft] = STATUS_LOOKS[status].themed;
    return { solid: theme()[solid], soft: theme()[soft] };
  },
};

/** The counts as the data of a donut chart. */
export const sharesOf = (counts: Record<AttendanceStatus, number>) =>
  STATUSES.map((key) => ({ key, label: STATUS_LOOKS[key].label, value: counts[key], color: STATUS_LOOKS[key].chart }));
