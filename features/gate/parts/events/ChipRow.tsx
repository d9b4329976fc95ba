/*
 * Draws a labelled row of chips of which one is active, with the loading and error states of the
 * options handled around it. The value lives in the parent: a press reports an id, or undefined to
 * lift the filter.
 */
import { StyleSheet, View } from 'react-native';

import { ChoiceGroup } from '../../../../ui/board';
import { Chip, ChipScroller, Text, theme } from '../../../../ui';
import { ReadChoices } from '../../../../ui/formkit';

interface Props {
  label: string;
  options: readonly { id: string; label: string }[];
  value: string | undefined;
  onChange: (id: string | undefined) => void;
  /** Adds the option "الكل" for no filter. */
  optional?: boolean;
  /**
   * Replaces the chips when there are no options. Without it an empty list still renders the
   * group, with just the no-filter chip if that is enabled.
   */
  emptyText?: string;
  /**
   * This and the next two props are gathered by the rest parameter and handed to ReadChoices
   * unchanged.
   */
  loading?: boolean;
  error?: string | null;
  onRetry?: () => void;
}

/** Filter options in a single scrolling row. */
export function ChipRow({ label, options, value, onChange, optional, emptyText, ...read }: Props) {
  const { ink, ink3 } = theme();
  return (
    <View style={styles.column}>
      <Text style={[styles.label, { color: ink }]}>{label}</Text>
      <ReadChoices {...read}>
        {options.length === 0 && emptyText ? (
          <Text style={[styles.note, { color: ink3 }]}>{emptyText}</Text>
        ) : (
          <ChoiceGroup label={label}>
            <ChipScroller>
              {optional && <Chip label="الكل" active={!value} onPress={() => onChange(undefined)} />}
              {options.map((option) => (
                <Chip
                  key={option.id}
                  label={option.label}
                  active={option.id === value}
                  onPress={() => onChange(option.id)}
                />
              ))}
            </ChipScroller>
          </ChoiceGroup>
        )}
      </ReadChoices>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 6 },
  label: { fontSize: 13, fontWeight: '600' },
  note: { fontSize: 13 },
});
