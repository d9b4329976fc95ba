/*
 * Shows a labelled group of choice chips that wraps onto further rows. It keeps no selection of
 * its own: a chip is active if its id is in `values`, and a press only reports that id, so the
 * caller has to pass changed `values` back.
 */
import { StyleSheet, View } from 'react-native';

import { Chip } from '../../../ui';
import type { SelectOption } from '../../../ui/formkit';
import { FieldFrame } from '../../../ui/inputs';

interface Props {
  label: string;
  hint?: string;
  options: readonly SelectOption[];
  values: readonly string[];
  onToggle: (id: string) => void;
}

/** Choice chips of which any number can be selected, or none. */
export const MultiSelectField = ({ label, hint, options, values, onToggle }: Props) => (
  <FieldFrame kind="form" label={label} hint={hint}>
    <View role="group" aria-label={label} style={styles.options}>
      {options.map(({ id, label: option }) => (
        <Chip key={id} label={option} active={values.includes(id)} onPress={() => onToggle(id)} />
      ))}
    </View>
  </FieldFrame>
);

const styles = StyleSheet.create({ options: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
