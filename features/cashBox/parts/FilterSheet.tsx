/*
 * Shows the journal's filters in a bottom sheet and offers a PDF statement of the period. The
 * filter state belongs to the `journal` object: each chip group reads its value from there and
 * writes changes back at once, so the button that closes the sheet has nothing to apply. The chips
 * need a key for "no filter", which is translated to and from undefined at this boundary. The
 * export uses only `range` and ignores the filters.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { fileFailureText } from '../../../core/files';
import { CASH_METHODS, type CashRange } from '../../../core/money';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { BottomSheet, Button, showAppAlert, Text, theme, typography } from '../../../ui';
import { ButtonRow } from '../../../ui/board';
import { ChoiceChips } from '../../../ui/formkit';
import { exportCashStatementPdf } from '../downloads';
import type { CashCategory, CashDirection, CashMethod } from '../records';
import { CASH_CATEGORIES, CASH_METHOD_LABELS, DIRECTION_META, SOURCE_FILTERS } from '../words';
import type { Journal } from './useJournalFilters';

/**
 * `ALL` exists only for the chips; the journal's filters hold undefined instead.
 */
type Choice<Key extends string> = { key: Key | 'ALL'; label: string };

const DIRECTIONS: Choice<CashDirection>[] = [
  { key: 'ALL', label: 'الكل' },
  { key: 'IN', label: DIRECTION_META.IN.label },
  { key: 'OUT', label: DIRECTION_META.OUT.label },
];
/**
 * Built from the shared list of methods, so a method added there gets its chip here without
 * further change.
 */
const METHODS: Choice<CashMethod>[] = [
  { key: 'ALL', label: 'كل الوسائل' },
  ...CASH_METHODS.map((key) => ({ key, label: CASH_METHOD_LABELS[key] })),
];

/**
 * With a direction, only its own categories are offered. Without one, the income categories come
 * first and those of expenses follow.
 */
const categoriesOf = (direction?: CashDirection): Choice<CashCategory>[] => [
  { key: 'ALL', label: 'كل البنود' },
  ...(direction ? CASH_CATEGORIES[direction] : [...CASH_CATEGORIES.IN, ...CASH_CATEGORIES.OUT]).map(
    ({ code, label }) => ({ key: code, label }),
  ),
];

/**
 * Turns a chip's key into a filter value: `ALL` becomes undefined, and `IN` stays `IN`. The `??
 * 'ALL'` at each chip group is the way back.
 */
const chosen = <Key extends string>(key: Key | 'ALL') => (key === 'ALL' ? undefined : key);

interface Props {
  visible: boolean;
  onClose: () => void;
  journal: Journal;
  range: CashRange;
}

/** The filters of the entry list. Its statement always covers the whole period. */
export function FilterSheet({ visible, onClose, journal, range }: Props) {
  // The direction has a setter of its own, apart from `narrow`, and it also determines which
  // categories are offered below.
  const { filters, isActive, narrow, setDirection, clear } = journal;
  // A failed export is caught inside the task and shown as an alert, so its rejection doesn't
  // reach the button, which discards the promise with `void`. `exporting` disables the button and
  // changes its label meanwhile.
  const [exportStatement, exporting] = useOneAtATime(() =>
    exportCashStatementPdf(range).catch((failure: unknown) =>
      showAppAlert('تعذّر تصدير الكشف', fileFailureText(failure)),
    ),
  );
  return (
    <BottomSheet
      visible={visible}
      title="تصفية الحركة"
      onClose={onClose}
      footer={
        <ButtonRow>
          {isActive && <Button label="مسح التصفية" variant="secondary" onPress={clear} />}
          <Button label="تمّ" onPress={onClose} />
        </ButtonRow>
      }
    >
      <Group title="الاتجاه">
        <ChoiceChips
          label="الاتجاه"
          options={DIRECTIONS}
          value={filters.direction ?? 'ALL'}
          onChange={(key) => setDirection(chosen(key))}
          testID="journal-direction"
        />
      </Group>
      <Group title="المصدر">
        <ChoiceChips
          label="المصدر"
          options={SOURCE_FILTERS}
          value={filters.source ?? 'ALL'}
          onChange={(key) => narrow({ source: chosen(key) })}
          testID="journal-source"
        />
      </Group>
      <Group title="البند">
        <ChoiceChips
          label="البند"
          options={categoriesOf(filters.direction)}
          value={filters.category ?? 'ALL'}
          onChange={(key) => narrow({ category: chosen(key) })}
          testID="journal-category"
        />
      </Group>
      <Group title="وسيلة الدفع">
        <ChoiceChips
          label="وسيلة الدفع"
          options={METHODS}
          value={filters.method ?? 'ALL'}
          onChange={(key) => narrow({ method: chosen(key) })}
          testID="journal-method"
        />
      </Group>
      <Button
        label={exporting ? '...جارٍ تحضير الكشف' : 'تصدير كشف الصندوق لهذه الفترة PDF'}
        icon="printer"
        variant="secondary"
        disabled={exporting}
        onPress={() => void exportStatement()}
        testID="journal-export-pdf"
      />
    </BottomSheet>
  );
}

const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.group}>
    <Text style={[typography.subtitle, { color: theme().ink }]}>{title}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({ group: { gap: 8 } });
