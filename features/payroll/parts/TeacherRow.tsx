/*
 * Draws a teacher's month as a pressable card: sessions and rate beside the name, the salary and
 * what is left of it at the end, and at most one warning below. The row derives everything from
 * the line it is given and keeps no state. `flagOf` picks the warning and `Flag` draws it, or
 * nothing if there is none.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoney, formatMoneyCompact } from '../../../core/money';
import { readable, theme } from '../../../core/theme/engine';
import { Glass, Text } from '../../../ui';
import { Ionicon, type IoniconName } from '../../../ui/icons';
import { Amount, OVERDUE_COLOR, PAID_COLOR, PARTIAL_COLOR } from '../../../ui/money';
import type { TeacherPayrollLine } from '../records';
import { PayeeLine } from './PayeeLine';

/** A teacher's month in one row, with warnings to check before paying. */
export function TeacherRow({ line, onOpen }: { line: TeacherPayrollLine; onOpen: (line: TeacherPayrollLine) => void }) {
  const { primaryText } = theme();
  // An `unpaidAmount` of 0 alone doesn't mean paid, since it is also 0 when nothing was earned.
  // The tag is therefore shown only if `amount` is above 0.
  const { fullName, isActive, sessions, currentRate, amount, unpaidAmount } = line;
  // Extra sessions aren't part of `counted`: 10 counted and 2 extra give 12, and the text then
  // says that 2 of them are extra.
  const count = sessions.counted + sessions.extra;
  const extra = sessions.extra > 0 ? ` (منها ${sessions.extra} إضافية)` : '';
  const rate = currentRate == null ? 'بلا سعر' : `${formatMoney(currentRate)} للجلسة`;
  return (
    <Glass onPress={() => onOpen(line)} style={styles.card} testID={`payroll-teacher-${line.teacherId}`}>
      <PayeeLine fullName={fullName} isActive={isActive} detail={`${count} جلسة${extra} · ${rate}`}>
        <View style={styles.end}>
          <Amount text={formatMoney(amount)} size={14} />
          {amount > 0 && (
            <Text style={[styles.tag, { color: unpaidAmount === 0 ? readable(PAID_COLOR) : primaryText }]}>
              {unpaidAmount === 0 ? 'مصروف' : `باقٍ ${formatMoneyCompact(unpaidAmount)}`}
            </Text>
          )}
        </View>
      </PayeeLine>
      <Flag {...flagOf(line, count)} />
    </Glass>
  );
}

/**
 * Either all three fields are set or none is; the empty object means that there is nothing to warn
 * about.
 */
type FlagProps = { icon?: IoniconName; text?: string; color?: string };

function flagOf({ currentRate, sessions: { noEvidence } }: TeacherPayrollLine, count: number): FlagProps {
  // The missing rate wins over missing evidence, as only one warning fits. Without sessions no
  // salary is being missed, so a teacher with no rate and a count of 0 isn't flagged for it.
  if (currentRate == null && count > 0) {
    return { icon: 'alert-circle-outline', text: 'حدّد سعر الجلسة ليُحسب راتبه', color: OVERDUE_COLOR };
  }
  if (noEvidence === 0) return {};
  const text = `${noEvidence} جلسة بلا توثيق بصمة — تُحتسب، راجعها قبل الصرف`;
  return { icon: 'help-circle-outline', text, color: PARTIAL_COLOR };
}

function Flag({ icon, text, color }: FlagProps) {
  // Returning null also leaves out the dividing line, which belongs to the flag and not to the
  // card.
  if (!icon || !color) return null;
  return (
    <View style={[styles.flag, { borderTopColor: theme().line }]}>
      <Ionicon name={icon} size={15} color={readable(color)} />
      <Text style={[styles.flagText, { color: readable(color) }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, padding: 12 },
  end: { alignItems: 'flex-end', gap: 2 },
  tag: { fontSize: 12, fontWeight: '700' },
  flag: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingTop: 8, borderTopWidth: 1 },
  flagText: { flex: 1, fontSize: 12.5 },
});
