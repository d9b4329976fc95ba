/*
 * Renders one row per salary with its amount, start date and optional details, in the order given.
 * Nothing is sorted here, and the tag for the newest goes to whatever comes first.
 */
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../core/dates';
import { formatMoney } from '../../../core/money';
import { GroupCard, Tag, Text, theme } from '../../../ui';
import { Amount } from '../../../ui/money';
import type { StaffSalary } from '../records';

interface Props {
  /**
   * Must arrive newest first, or the tag lands on an old salary. In the detail line a missing note
   * or a hidden name is filtered out before the join, so no separator is left dangling.
   */
  salaries: readonly StaffSalary[];
  /** Off on the employee's own page. */
  showsWhoSet?: boolean;
}

/** All salaries of an employee, the newest first. */
export const SalaryHistory = ({ salaries, showsWhoSet = false }: Props) => (
  <GroupCard>
    {salaries.map(({ id, monthlyAmount, effectiveFrom, createdByName, note }, index) => (
      <View key={id} style={styles.row}>
        <View style={styles.fill}>
          <Amount text={formatMoney(monthlyAmount)} />
          <Text numberOfLines={2} style={[styles.detail, { color: theme().ink2 }]}>
            {[`يسري من ${formatDate(effectiveFrom)}`, showsWhoSet && createdByName, note].filter(Boolean).join(' · ')}
          </Text>
        </View>
        {index === 0 && <Tag label="الأحدث" tone="ok" />}
      </View>
    ))}
  </GroupCard>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12 },
  fill: { flex: 1, minWidth: 0, gap: 2 },
  detail: { fontSize: 12.5 },
});
