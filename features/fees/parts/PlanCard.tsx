/*
 * Shows a fee plan as a card with its grade, total, number of instalments and first due date. The
 * body and the edit button both call onPress, and the assign button calls onBulkAssign. The card
 * keeps no state and leaves both actions to its parent.
 */
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../core/dates';
import { formatMoney } from '../../../core/money';
import { DButton, Glass, Tag, Text, theme } from '../../../ui';
import { Chevron, Press } from '../../../ui/board';
import { ChalkRule } from '../../../ui/chalk';
import type { FeePlan } from '../records';

interface Props {
  plan: FeePlan;
  onPress: () => void;
  /**
   * Called only for active plans, since inactive ones have no assign button.
   */
  onBulkAssign: () => void;
}

/**
 * The buttons stand outside the pressable body, so pressing assign doesn't open the plan as well.
 * An inactive plan gets a tag instead of the assign button, and edit then fills the row.
 */
export function PlanCard({ plan, onPress, onBulkAssign }: Props) {
  // Read on each render, because the style sheet below is built once when the module loads and
  // would keep the colours of that moment.
  const { ink, ink2, primaryText } = theme();
  return (
    <Glass style={styles.card}>
      <Press onPress={onPress} style={styles.body} testID={`fee-plan-${plan.id}`}>
        <View style={styles.head}>
          <View style={styles.fill}>
            <Text numberOfLines={1} style={[styles.name, { color: primaryText }]}>
              {plan.name}
            </Text>
            <Text numberOfLines={1} style={[styles.grade, { color: ink2 }]}>
              {plan.grade?.name ?? 'تُطبَّق على كل الصفوف'}
            </Text>
          </View>
          {!plan.isActive && <Tag label="غير مفعّلة" />}
          <Chevron />
        </View>
        <ChalkRule color={ink} opacity={0.16} />
        <View style={styles.figures}>
          <Stat label="الإجمالي" value={formatMoney(plan.totalAmount)} />
          <Stat label="الأقساط" value={String(plan.installmentsCount)} />
          <Stat label="أول استحقاق" value={formatDate(plan.firstDueDate)} />
        </View>
      </Press>
      <ChalkRule color={ink} opacity={0.16} />
      <View style={styles.actions}>
        <DButton small label="تعديل" icon="edit" variant="ghost" onPress={onPress} style={styles.edit} />
        {plan.isActive && (
          <DButton
            small
            label="إسناد لشعبة أو صفّ"
            icon="users"
            onPress={onBulkAssign}
            style={styles.assign}
            testID={`fee-plan-assign-${plan.id}`}
          />
        )}
      </View>
    </Glass>
  );
}

/**
 * Takes finished text, which is why the number of instalments goes through String and the other
 * figures through their formatters.
 */
function Stat({ label, value }: { label: string; value: string }) {
  const { ink, ink2 } = theme();
  return (
    <View>
      <Text style={[styles.label, { color: ink2 }]}>{label}</Text>
      <Text style={[styles.value, { color: ink }]}>{value}</Text>
    </View>
  );
}

/**
 * Through flex, edit and assign share the row at about 1 to 2. The minWidth of 0 lets a long name
 * shrink and be cut off instead of pushing out the tag and the chevron.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: 14 },
  body: { gap: 10, paddingVertical: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  fill: { flex: 1, minWidth: 0 },
  name: { fontSize: 15.5, fontWeight: '700' },
  grade: { fontSize: 12.5 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20, rowGap: 6 },
  label: { fontSize: 12 },
  value: { fontSize: 13.5, fontWeight: '600' },
  actions: { flexDirection: 'row', gap: 8, paddingVertical: 10 },
  edit: { flex: 1, height: 44, paddingHorizontal: 8 },
  assign: { flex: 2, height: 44, paddingHorizontal: 8 },
});
