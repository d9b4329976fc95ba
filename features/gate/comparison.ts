/*
 * Turns a reconciliation report into what a comparison view shows: three groups with their texts
 * and tones, the group to open first, and the display rows of one group. The keys of the groups
 * are also the names of the report's lists, so one key selects both the wording and the entries.
 * Names for pins come from the links through a lookup map that the caller builds first and passes
 * in.
 */
import type { StatusTone } from '../../ui';
import type { DeviceUserMapping, ReconciliationReport } from './records';

interface Group {
  label: string;
  tone: StatusTone;
  meaning: string;
}

/** The groups of a comparison, in display order. */
export const RECON_GROUPS = {
  matched: {
    label: 'متطابق',
    tone: 'success',
    meaning: 'مربوطون في النظام وبصماتهم مسجَّلة على الجهاز — لا إجراء مطلوب.',
  },
  mappedNotOnDevice: {
    label: 'مربوط بلا تسجيل',
    tone: 'warning',
    meaning: 'لهم سجل ربط في النظام لكن الجهاز لا يعرف أرقامهم بعد — أعد دفع التزويد، أو تحقّق من اتصال الجهاز.',
  },
  onDeviceNotMapped: {
    label: 'مسجَّل بلا ربط',
    tone: 'danger',
    meaning: 'أرقام موجودة على الجهاز بلا سجل ربط في النظام — بصماتهم لن تُحتسب حضوراً حتى تُربَط.',
  },
} satisfies Record<string, Group>;

export type ReconGroup = keyof typeof RECON_GROUPS;

/** The group to open first: the most urgent one that isn't empty. */
export function urgentGroup(report: ReconciliationReport | undefined): ReconGroup {
  // A missing or non-OK report also ends here, so there is always a group to select. With one
  // unmapped pin and five mapped but missing ones, this group still wins.
  if (report?.status !== 'OK' || report.onDeviceNotMapped?.length) return 'onDeviceNotMapped';
  return report.mappedNotOnDevice?.length ? 'mappedNotOnDevice' : 'matched';
}

export type NamesByPin = ReadonlyMap<string, string>;

/**
 * A link without a display name is listed under its subject id. If two links share a pin, the
 * later one wins.
 */
export const namesByPin = (links: DeviceUserMapping[] = []): NamesByPin =>
  new Map(links.map(({ devicePin, displayName, subjectId }) => [devicePin, displayName ?? subjectId]));

export interface ReconRow {
  pin: string;
  title: string;
  subtitle: string;
}

export function buildReconRows(
  report: ReconciliationReport | undefined,
  group: ReconGroup,
  names: NamesByPin,
): ReconRow[] {
  if (report?.status !== 'OK') return [];
  // Only a null or undefined name falls back to the number: pin 17 without a name is titled "الرقم
  // 17".
  const rowOf = (pin: string, name: string | null | undefined, subtitle: string) => ({
    pin,
    title: name ?? `الرقم ${pin}`,
    subtitle,
  });
  switch (group) {
    case 'matched':
      return (report.matched ?? []).map(({ devicePin, deviceName, enrolledFingers }) => {
        const fingers = enrolledFingers > 0 ? `${enrolledFingers} بصمة مسجَّلة على الجهاز` : 'بلا بصمة مسجَّلة';
        // The name in the system takes precedence over the one stored on the device.
        return rowOf(devicePin, names.get(devicePin) ?? deviceName, fingers);
      });
    case 'mappedNotOnDevice':
      return (report.mappedNotOnDevice ?? []).map(({ devicePin, isActive }) =>
        rowOf(devicePin, names.get(devicePin), isActive ? 'ربط مُفعَّل — الجهاز لا يعرف الرقم بعد' : 'ربط مُعطَّل'),
      );
    case 'onDeviceNotMapped':
      return (report.onDeviceNotMapped ?? []).map(({ devicePin, deviceName }) =>
        rowOf(devicePin, deviceName, 'مسجَّل على الجهاز بلا سجل ربط في النظام'),
      );
  }
}
