/*
 * Builds the controls above the balances list: search, totals, status chips, a short guide and a
 * shortcut to bulk assignment. It holds no state of its own. Search text and status come from the
 * parent and go back through callbacks, while the numbers come from a loaded page and are left out
 * until there is one.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoneyCompact } from '../../../../core/money';
import { readable, theme } from '../../../../core/theme/engine';
import { Card, FilterTray, Notice, Text } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { ChoiceChips } from '../../../../ui/formkit';
import { Amount, GuideCard, type GuideStep, OVERDUE_COLOR, useColumnWidth } from '../../../../ui/money';
import { BALANCE_STATUSES, type BalanceFilter, type StudentBalancesPage } from '../../records';
import { BALANCE_STATUS_META } from '../../statusMeta';

/**
 * The labels come from the same metadata as the status pills, so a status added to
 * BALANCE_STATUSES gets its chip without a change here.
 */
const FILTERS: readonly { key: BalanceFilter; label: string }[] = [
  { key: 'ALL', label: 'الكل' },
  ...BALANCE_STATUSES.map((key) => ({ key, label: BALANCE_STATUS_META[key].label })),
];

const GUIDE: readonly GuideStep[] = [
  {
    icon: 'search-outline',
    title: 'ابحث عن الطالب',
    body: 'بالاسم أو الرقم الأكاديمي — أو اختر «متأخّر» لترى من تجاوز موعده.',
  },
  {
    icon: 'cash-outline',
    title: 'اضغط «تحصيل»',
    body: 'يُفتح قسطه التالي والمبلغ جاهز. عدّله إن دفع جزءاً منه فقط.',
  },
  {
    icon: 'receipt-outline',
    title: 'أكّد الدفعة',
    body: 'يصدر إيصالٌ برقم فريد، ويدخل المبلغ الصندوق، ويصل وليَّ الأمر إشعار.',
  },
];

interface Props {
  search: string;
  onSearch: (text: string) => void;
  status: BalanceFilter;
  onStatus: (status: BalanceFilter) => void;
  /** Any page would do: its counts and totals cover the whole list. */
  firstPage?: StudentBalancesPage;
  onBulkAssign: () => void;
}

export function BalancesHead({ search, onSearch, status, onStatus, firstPage, onBulkAssign }: Props) {
  // Before a page arrives, counts is empty and totals undefined: the card is absent and the chips
  // appear without numbers.
  const { counts = {}, totals } = firstPage ?? {};
  const withoutPlan = counts.NO_PLAN ?? 0;
  // A chip is hidden only if its count is exactly 0, and even then "ALL" and the selected status
  // stay, so that the current choice is visible. With OWING at 12 and NO_PLAN at 0, the first chip
  // ends in 12 and the second is dropped unless selected. An unknown count is not 0, so that chip
  // stays, without a number.
  return (
    <>
      <FilterTray
        search={{ value: search, onChange: onSearch, placeholder: 'ابحث باسم الطالب أو رقمه', testID: 'fees-search' }}
      />
      {totals && (
        <Card style={styles.totals}>
          <Total label="على الطلاب" amount={totals.remaining} />
          <View style={[styles.rule, { backgroundColor: theme().line }]} />
          <Total label="منها متأخّر" amount={totals.overdue} color={readable(OVERDUE_COLOR)} />
        </Card>
      )}
      <ChoiceChips
        options={FILTERS.filter(({ key }) => key === 'ALL' || key === status || counts[key] !== 0).map(
          ({ key, label }) => ({ key, label: counts[key] == null ? label : `${label} ${counts[key]}` }),
        )}
        value={status}
        onChange={onStatus}
        testID="fees-filter"
      />
      <GuideCard title="كيف تحصّل قسطاً؟" steps={GUIDE} testID="fees-guide" />
      {status === 'NO_PLAN' && withoutPlan > 1 && (
        <Press onPress={onBulkAssign} testID="fees-bulk">
          <Notice>
            {`${withoutPlan} طالباً بلا خطة رسوم — أسند خطة لشعبة أو صفّ كامل دفعةً واحدة من «إسناد جماعي» (اضغط هنا).`}
          </Notice>
        </Press>
      )}
    </>
  );
}

/**
 * The room for the figure is half the column less 32, so a column of 360 leaves 148.
 * useColumnWidth is a hook although it is called inside the JSX, so it must not be moved behind a
 * condition.
 */
function Total({ label, amount, color }: { label: string; amount: number; color?: string }) {
  return (
    <View style={styles.half}>
      <Text style={[styles.label, { color: theme().ink2 }]}>{label}</Text>
      <Amount text={formatMoneyCompact(amount)} size={20} room={useColumnWidth() / 2 - 32} color={color} />
    </View>
  );
}

const styles = StyleSheet.create({
  totals: { flexDirection: 'row', gap: 14 },
  half: { flex: 1, minWidth: 0 },
  rule: { width: 1 },
  label: { fontSize: 12.5 },
});
