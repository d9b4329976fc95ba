/*
 * Links a cash entry for salaries to one teacher and shows how the typed amount compares with what
 * is left of that teacher's salary. The picker shows either the chosen teacher with a link to
 * remove them, or a search field with matching chips. The parent owns both the choice and the
 * amount: the components here report through `onPick` and `onFill` and keep nothing but the search
 * text.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatMoney } from '../../../core/money';
import { createSearchMatcher } from '../../../core/text/search';
import { readable, theme } from '../../../core/theme/engine';
import { Text, TextField, TextLink, typography } from '../../../ui';
import { Press } from '../../../ui/board';
import { Amount, PARTIAL_COLOR } from '../../../ui/money';
import type { TeacherPayrollLine } from '../records';

/**
 * Limits the chips on screen. Teachers beyond the limit are reached by typing more of the name.
 */
const MOST_CHIPS = 8;

interface PickProps {
  teachers: readonly TeacherPayrollLine[];
  /**
   * Undefined brings up the search, and is also a valid final state: the entry is then a general
   * one for salaries.
   */
  picked?: TeacherPayrollLine;
  onPick: (teacher: TeacherPayrollLine | undefined) => void;
}

/** Selects the teacher whom a cash entry for salaries pays. */
export function TeacherPick({ teachers, picked, onPick }: PickProps) {
  // Lives above the switch between search and choice, so removing the chosen teacher brings back
  // the earlier search text.
  const [search, setSearch] = useState('');
  const { ink, ink2, glassLine } = theme();
  const isFound = createSearchMatcher(search);
  // The cut comes after the filter. The other way round, only the first eight teachers could ever
  // be found.
  const found = teachers.filter(({ fullName }) => isFound(fullName)).slice(0, MOST_CHIPS);
  return (
    <>
      {picked ? (
        <View style={styles.row}>
          <Text style={[styles.picked, { color: ink }]}>{picked.fullName}</Text>
          <TextLink label="إزالة" onPress={() => onPick(undefined)} testID="entry-teacher-clear" />
        </View>
      ) : (
        <>
          <TextField
            returnKeyType="search"
            placeholder="ابحث عن أستاذ بالاسم…"
            autoCorrect={false}
            value={search}
            onChangeText={setSearch}
            testID="entry-teacher-search"
          />
          <View style={styles.chips}>
            {found.map((teacher) => (
              <Press
                key={teacher.teacherId}
                aria-label={`${teacher.fullName}، المتبقّي ${formatMoney(teacher.unpaidAmount)}`}
                onPress={() => onPick(teacher)}
                testID={`entry-teacher-${teacher.teacherId}`}
                style={[styles.chip, { borderColor: glassLine }]}
              >
                <Text style={[styles.name, { color: ink }]}>{teacher.fullName}</Text>
                <Text style={[styles.left, { color: ink2 }]}>{leftText(teacher)}</Text>
              </Press>
            ))}
          </View>
        </>
      )}
      <Text style={[typography.caption, { color: ink2 }]}>
        {picked
          ? 'يُخصم هذا المبلغ من المتبقّي في حساب الأستاذ، ويظهر في سجلّ دفعاته، ويصله إشعار. لا يُصرف عنه مرّتين.'
          : 'اضغط اسم الأستاذ ليُملأ المبلغ بالمتبقّي من راتبه، أو اتركه لقيد رواتب عام.'}
      </Text>
    </>
  );
}

/**
 * Tells two kinds of zero apart. With 250 unpaid the chip shows that sum; with 0 it says that
 * nothing is left if there is a rate, and otherwise that the rate is missing.
 */
function leftText({ unpaidAmount, currentRate }: TeacherPayrollLine) {
  if (unpaidAmount > 0) return `متبقٍّ ${formatMoney(unpaidAmount)}`;
  return currentRate ? 'لا متبقٍّ' : 'بلا سعر جلسة';
}

interface LineProps {
  row: TeacherPayrollLine;
  /** Undefined while the typed amount is invalid. */
  amount?: number;
  /**
   * Receives the whole unpaid amount. The parent is expected to pass it back as `amount`, which
   * then hides the link.
   */
  onFill: (amount: number) => void;
}

/** The teacher's unpaid salary this month, compared with the typed amount. */
export function SalaryLine({ row, amount, onFill }: LineProps) {
  // The row's `amount` is the salary earned this month, while the prop of that name is the typed
  // sum, so the former is renamed to `due`.
  const { fullName, amount: due, paidAmount, unpaidAmount, currentRate } = row;
  const { ink, primaryText } = theme();
  // A missing rate comes first, because the salary can't be worked out without one. With 300
  // unpaid, typing 350 warns and typing 300 doesn't. An empty or zero amount gives no warning, nor
  // does any amount when nothing is unpaid. The warning is only text and doesn't block the entry.
  const warning = !currentRate
    ? 'لا سعر جلسة لهذا الأستاذ بعد — حدّده من «رواتب الأساتذة» ليُحسب راتبه.'
    : amount && unpaidAmount > 0 && amount > unpaidAmount
      ? 'المبلغ أكبر من المتبقّي من راتبه هذا الشهر.'
      : undefined;
  return (
    <View style={styles.salary} testID="entry-teacher-salary">
      <Text style={[styles.name, { color: ink }]}>{`راتب ${fullName} هذا الشهر`}</Text>
      <View style={styles.figures}>
        <SalaryFigure label="المستحقّ" value={due} />
        <SalaryFigure label="صُرف" value={paidAmount} />
        <SalaryFigure label="المتبقّي" value={unpaidAmount} color={primaryText} />
      </View>
      {warning && <Text style={[typography.caption, { color: readable(PARTIAL_COLOR) }]}>{warning}</Text>}
      {unpaidAmount > 0 && amount !== unpaidAmount && (
        <TextLink
          label={`صرف المتبقّي كاملاً (${formatMoney(unpaidAmount)})`}
          onPress={() => onFill(unpaidAmount)}
          testID="entry-teacher-fill"
        />
      )}
    </View>
  );
}

const SalaryFigure = ({ label, value, color }: { label: string; value: number; color?: string }) => (
  <View style={styles.figure}>
    <Text style={[styles.left, { color: theme().ink2 }]}>{label}</Text>
    <Amount text={formatMoney(value)} size={13} color={color} />
  </View>
);

/**
 * Built once when the module loads, so it holds no theme colors. Those are read with `theme()`
 * during rendering and added inline.
 */
const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  picked: { flex: 1, fontSize: 15, fontWeight: '700' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 12, borderWidth: 1, borderRadius: 14 },
  name: { fontSize: 13.5, fontWeight: '700' },
  left: { fontSize: 12 },
  salary: { gap: 8 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  figure: { flexGrow: 1, gap: 2 },
});
