/*
 * Shows fee plans as a radio group. The parent holds the choice: a press passes the plan's id to
 * onChoose, and the mark moves only once that id comes back as chosenId.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoney } from '../../../core/money';
import { Text, theme } from '../../../ui';
import { ChoiceGroup, Press } from '../../../ui/board';
import { ChalkRule } from '../../../ui/chalk';
import { Ionicon } from '../../../ui/icons';
import type { FeePlan } from '../records';

interface Props {
  plans: FeePlan[];
  /**
   * If it's missing or matches none of the plans, no row is marked.
   */
  chosenId?: string;
  onChoose: (id: string) => void;
}

/**
 * The rule is drawn above each row but the first, so three plans get two rules and none at the
 * edges.
 */
export const PlanChoices = ({ plans, chosenId, onChoose }: Props) => (
  <ChoiceGroup label="خطة الرسوم">
    {plans.map((plan, index) => (
      <View key={plan.id}>
        {index > 0 && <ChalkRule color={theme().ink} opacity={0.16} />}
        <PlanChoice plan={plan} chosen={plan.id === chosenId} onPress={() => onChoose(plan.id)} />
      </View>
    ))}
  </ChoiceGroup>
);

/**
 * Pressing the chosen plan calls onPress again; it doesn't clear the choice here. The aria-checked
 * value tells screen readers what the tick shows.
 */
function PlanChoice({ plan, chosen, onPress }: { plan: FeePlan; chosen: boolean; onPress: () => void }) {
  const { ink, ink2, ink3, primary, onPrimary, primarySoft } = theme();
  // A plan without a grade ends with كل الصفوف, so the line has three parts either way.
  const terms = [formatMoney(plan.totalAmount), `${plan.installmentsCount} قسط`, plan.grade?.name ?? 'كل الصفوف'];
  return (
    <Press
      role="radio"
      aria-checked={chosen}
      onPress={onPress}
      style={[styles.row, chosen && { backgroundColor: primarySoft }]}
      testID={`plan-choice-${plan.id}`}
    >
      <View style={styles.fill}>
        <Text numberOfLines={1} style={[styles.name, { color: ink }]}>
          {plan.name}
        </Text>
        <Text style={[styles.terms, { color: ink2 }]}>{terms.join(' · ')}</Text>
      </View>
      <View style={[styles.mark, chosen ? { backgroundColor: primary, borderColor: primary } : { borderColor: ink3 }]}>
        {chosen && <Ionicon name="checkmark" size={14} color={onPrimary} />}
      </View>
    </Press>
  );
}

/**
 * The mark has its border in both states and only changes colour, so choosing a plan doesn't shift
 * the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 56, padding: 8, borderRadius: 10 },
  fill: { flex: 1, minWidth: 0 },
  name: { fontSize: 14.5, fontWeight: '600' },
  terms: { fontSize: 12.5 },
  mark: { width: 24, height: 24, borderRadius: 12, borderWidth: 1.5, alignItems: 'center', justifyContent: 'center' },
});
