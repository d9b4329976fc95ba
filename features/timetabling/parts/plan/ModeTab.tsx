/*
 * Wraps the shared chip as a tab of fixed height, passing its props through.
 */
import { StyleSheet } from 'react-native';

import { Chip } from '../../../../ui';

interface Props {
  label: string;
  active: boolean;
  onPress: () => void;
}

export const ModeTab = (props: Props) => <Chip role="tab" style={styles.tab} {...props} />;

const styles = StyleSheet.create({ tab: { height: 40 } });
