/*
 * Takes the amount of a payment and shows at once what it would leave open on the instalment. The
 * text belongs to the caller, which also passes in the result of reading it. A quick chip writes
 * its amount back as text through onChangeText, so a chip and the keyboard take the same path. The
 * outcome line appears only for a valid amount.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoney } from '../../../../core/money';
import { toHundredths } from '../../../../core/rounding';
import { alpha } from '../../../../core/theme/color';
import { readableOn, theme } from '../../../../core/theme/engine';
import { Card, Chip, radius, Text, TextInput } from '../../../../ui';
import { Ionicon } from '../../../../ui/icons';
import { PAID_COLOR, PARTIAL_COLOR } from '../../../../ui/money';
import { quickAmounts, type readPayment } from '../../paymentAmount';

interface Props {
  text: string;
  onChangeText: (text: string) => void;
  /**
   * Must be read from the current text, because the error border, the active chip and the outcome
   * line all rely on the two agreeing.
   */
  read: ReturnType<typeof readPayment>;
  /**
   * What is open before this payment. The quick amounts are built from it and the outcome is
   * subtracted from it.
   */
  remaining: number;
}

/** The amount field, with what remains of the instalment after this payment. */
export function AmountCard({ text, onChangeText, read: { amount, isValid }, remaining }: Props) {
  const { ink, danger, glassLine } = theme();
  // An empty field is not marked as wrong, so the form doesn't open with an error.
  const isWrong = text !== '' && !isValid;
  return (
    <Card style={styles.card}>
      <Text style={[styles.label, { color: ink }]}>كم دفع؟</Text>
      <TextInput
        accessibilityLabel="كم دفع؟"
        aria-invalid={isWrong || undefined}
        keyboardType="decimal-pad"
        placeholder="0.00"
        selectTextOnFocus
        value={text}
        onChangeText={onChangeText}
        style={[styles.amount, { borderColor: isWrong ? danger : glassLine }]}
        testID="payment-amount"
      />
      <View style={styles.chips}>
        {quickAmounts(remaining).map((quick) => (
          <QuickChip
            key={quick.key}
            label={quick.label}
            on={amount === quick.amount}
            onPress={() => onChangeText(String(quick.amount))}
            testID={`payment-quick-${quick.key}`}
          />
        ))}
      </View>
      {isValid && <Outcome left={toHundredths(remaining - amount)} />}
    </Card>
  );
}

type QuickChipProps = { label: string; on: boolean; onPress: () => void; testID: string };

/**
 * Only the name of the flag changes on the way to Chip; label, onPress and testID pass straight
 * through.
 */
const QuickChip = ({ on, ...chip }: QuickChipProps) => <Chip {...chip} active={on} style={styles.chip} />;

/**
 * Expects a rounded figure, since full payment is recognised by an exact zero. In floating point
 * 100.1 - 100 gives 0.0999…, which the caller rounds to 0.1 before it arrives here.
 */
function Outcome({ left }: { left: number }) {
  const color = left === 0 ? PAID_COLOR : PARTIAL_COLOR;
  const fill = alpha(color, 0.1);
  // Text and icon are matched to the tinted fill, not to the card behind it, so the fill has to be
  // computed first.
  const ink = readableOn(fill, color);
  return (
    <View style={[styles.outcome, { backgroundColor: fill }]}>
      <Ionicon name={left === 0 ? 'checkmark-circle-outline' : 'time-outline'} size={16} color={ink} />
      <Text style={[styles.outcomeText, { color: ink }]}>
        {left === 0 ? 'يُسدَّد هذا القسط بالكامل' : `دفعة جزئية — يبقى على القسط ${formatMoney(left)}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  label: { fontSize: 15, fontWeight: '700' },
  amount: { minHeight: 60, borderWidth: 1, fontSize: 28, fontWeight: '700', textAlign: 'center' },
  chips: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  chip: { minHeight: 44 },
  outcome: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 10, borderRadius: radius.sm },
  outcomeText: { flex: 1, fontSize: 13, fontWeight: '600' },
});
