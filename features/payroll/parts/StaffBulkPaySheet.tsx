/*
 * Guides a bulk salary payment through two views in one sheet: a checklist with total and cash
 * method, then the outcome. The list is fixed when the component mounts, and taps only change
 * which employees are excluded. The remaining ones feed the count, the total and the request
 * alike. When the request resolves, its result replaces the checklist, with the paid sum and a
 * line for each failure.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatMoney, type YearMonth } from '../../../core/money';
import { toHundredths } from '../../../core/rounding';
import { readable, theme } from '../../../core/theme/engine';
import { useAttempt } from '../../../core/useAttempt';
import { Button, FailureLine, GroupCard, Text, typography } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { Amount, OVERDUE_COLOR, PAID_COLOR, PARTIAL_COLOR, Sheet } from '../../../ui/money';
import { CashMethodChips } from '../../cashBox/CashMethodChips';
import type { CashMethod } from '../../cashBox/records';
import { monthLabel } from '../months';
import { type BulkPayoutItem, type BulkPayoutResult, notPaid, useBulkStaffPayout } from '../queries';

interface Props {
  visible: boolean;
  month: YearMonth;
  items: readonly BulkPayoutItem[];
  onClose: () => void;
}

/**
 * Rounds once after adding, which removes the noise of binary fractions: 0.1 + 0.2 adds up to
 * 0.30000000000000004 and comes out as 0.3. An empty list gives 0.
 */
const totalOf = (items: readonly BulkPayoutItem[]) => toHundredths(items.reduce((sum, { amount }) => sum + amount, 0));

/** Pays all employees who are due, one request after the other, and lists the failures. */
export function StaffBulkPaySheet({ visible, month, items: given, onClose }: Props) {
  // A copy from when the sheet was opened, because each payment refetches the list behind it.
  const [items] = useState(given);
  // Holds the employees left out, not those selected, so everyone starts out included without
  // filling the set first.
  const [excluded, setExcluded] = useState<ReadonlySet<string>>(new Set());
  const [method, setMethod] = useState<CashMethod>('CASH');
  // Undefined until a run has finished. Nothing sets it back, so the checklist can't be confirmed
  // again while this component stays mounted.
  const [result, setResult] = useState<BulkPayoutResult>();
  // Derived on each render from the fixed list and the exclusions, so the displayed sum and the
  // request can't drift apart.
  const included = items.filter(({ userId }) => !excluded.has(userId));
  const { mutateAsync } = useBulkStaffPayout();
  // Failures of single employees arrive inside the result. The failure text beside the button is
  // for a request that rejects as a whole, in which case the checklist stays.
  const [pay, paying, failure] = useAttempt(() => mutateAsync({ month, method, items: included }).then(setResult));
  const toggle = (userId: string) =>
    setExcluded((held) => {
      // React compares state by identity, so changing the held set in place would not redraw the
      // checkboxes.
      const next = new Set(held);
      // delete returns false when the id wasn't in the set, and only then is it added. The first
      // tap on an employee excludes them, the second includes them again.
      if (!next.delete(userId)) next.add(userId);
      return next;
    });

  // The hooks of this component stand above this return, because React needs the same hook calls
  // on every render.
  if (result) {
    return (
      <Sheet visible={visible} title="نتيجة الصرف" onClose={onClose}>
        <BulkResult result={result} />
        <Button label="تم" onPress={onClose} testID="bulk-done" />
      </Sheet>
    );
  }
  const { ink, ink2 } = theme();
  // The rows are locked while a payment runs, so the list on screen keeps matching what was sent.
  // With everyone excluded the total is 0 and the button is disabled.
  return (
    <Sheet visible={visible} title={`صرف رواتب ${monthLabel(month)}`} onClose={onClose}>
      <Text style={[typography.caption, { color: ink2 }]}>راجع القائمة — اضغط موظفاً لاستثنائه من هذا الصرف.</Text>
      <GroupCard>
        {items.map((item) => (
          <Item
            key={item.userId}
            item={item}
            isIncluded={!excluded.has(item.userId)}
            disabled={paying}
            onPress={() => toggle(item.userId)}
          />
        ))}
      </GroupCard>
      <View style={styles.row}>
        <Text style={[styles.name, { color: ink }]}>{`المجموع (${included.length} موظف)`}</Text>
        <Amount text={formatMoney(totalOf(included))} />
      </View>
      <CashMethodChips value={method} onChange={setMethod} testID="bulk-method" />
      <FailureLine text={failure} />
      <Button
        label={`صرف ${formatMoney(totalOf(included))}`}
        disabled={included.length === 0}
        loading={paying}
        onPress={() => void pay()}
        testID="bulk-confirm"
      />
    </Sheet>
  );
}

interface ItemProps {
  item: BulkPayoutItem;
  isIncluded: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * Keeps no state of its own: the icon, the struck name and the struck amount follow isIncluded.
 * The checkbox role with aria-checked tells screen readers what the icon shows.
 */
function Item({ item: { userId, fullName, amount }, isIncluded, disabled, onPress }: ItemProps) {
  const { ink, ink3, primaryText } = theme();
  return (
    <Press
      role="checkbox"
      aria-checked={isIncluded}
      disabled={disabled}
      onPress={onPress}
      style={styles.item}
      testID={`bulk-item-${userId}`}
    >
      <Ionicon name={isIncluded ? 'checkbox' : 'square-outline'} size={20} color={isIncluded ? primaryText : ink3} />
      <Text style={[styles.name, isIncluded ? { color: ink } : [styles.struck, { color: ink3 }]]}>{fullName}</Text>
      <Amount text={formatMoney(amount)} size={13.5} struck={!isIncluded} />
    </Press>
  );
}

/**
 * The sum covers successful payments only, so it can be lower than the one confirmed: three
 * salaries of 500000 with one failure show 1000000 and one failure line. A single failure is
 * enough to change the icon and its color.
 */
function BulkResult({ result: { paid, failed } }: { result: BulkPayoutResult }) {
  const { ink, ink2 } = theme();
  const isWhole = failed.length === 0;
  return (
    <View role="status" style={styles.result} testID="bulk-result">
      <Ionicon
        name={isWhole ? 'checkmark-circle' : 'alert-circle'}
        size={44}
        color={readable(isWhole ? PAID_COLOR : PARTIAL_COLOR)}
      />
      <Text style={[typography.subtitle, { color: ink }]}>
        {`صُرف لـ${paid.length} موظف · ${formatMoney(totalOf(paid))}`}
      </Text>
      <Text style={[styles.centred, { color: ink2 }]}>كل صرف كُتب قيداً صادراً في الصندوق، ووصل صاحبَه إشعار.</Text>
      {failed.map((item) => (
        <Text key={item.userId} style={[styles.centred, { color: readable(OVERDUE_COLOR) }]}>
          {notPaid(item)}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  item: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 12,
    paddingVertical: 6,
  },
  name: { flex: 1, minWidth: 0, fontSize: 14, fontWeight: '600' },
  struck: { textDecorationLine: 'line-through' },
  result: { alignItems: 'center', gap: 8 },
  centred: { fontSize: 13, lineHeight: 20, textAlign: 'center' },
});
