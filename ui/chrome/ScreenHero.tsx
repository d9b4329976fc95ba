import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useSwitchSlot } from '../switches';
import type { HelpEntry } from './help';
import { LightHeader } from './LightHeader';

interface Props {
  title?: string;
  subtitle?: string;
  action?: ReactNode;
  onBack?: () => void;
  showLogo?: boolean;
  info?: HelpEntry;
  children?: ReactNode;
}

/** The header of a screen without a stack header. In a view of a `SwitchBoard` it also holds the board's switch. */
export function ScreenHero({ action, children, ...header }: Props) {
  const viewSwitch = useSwitchSlot();
  return (
    <View>
      <LightHeader {...header} right={action} bell={false} floating={false} />
      {viewSwitch && <View style={styles.viewSwitch}>{viewSwitch}</View>}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  viewSwitch: { paddingHorizontal: 16, paddingBottom: 8 },
});
