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

/** The top of a screen that draws its own header, with the switch of the board that the screen is a view of. */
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
