import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Icon } from '../icons';
import { Press } from './Press';

interface Props {
  title?: string;
  /** Drawn in the title's place. */
  titleNode?: ReactNode;
  subtitle?: ReactNode;
  subtitleLines?: number;
  leading?: ReactNode;
  trailing?: ReactNode;
  /** Under the subtitle. */
  extra?: ReactNode;
  chevron?: boolean;
  highlighted?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function Row(props: Props) {
  const { title, titleNode, subtitle, subtitleLines = 1, leading, trailing, extra } = props;
  const { chevron = !!props.onPress, highlighted, onPress, onLongPress, style, testID } = props;
  const { ink, ink2, ink3, primarySoft } = theme();
  const filled = { backgroundColor: primarySoft };
  const rowStyle = [styles.row, highlighted && filled, style];

  const content = (
    <>
      {leading}
      <View style={styles.main}>
        {titleNode ?? (
          <Text style={[styles.title, { color: ink }]} numberOfLines={1}>
            {title}
          </Text>
        )}
        {typeof subtitle === 'string' && subtitle ? (
          <Text style={[styles.subtitle, { color: ink2 }]} numberOfLines={subtitleLines}>
            {subtitle}
          </Text>
        ) : (
          subtitle || null
        )}
        {extra}
      </View>
      {trailing}
      {chevron && <Icon name="chevL" size={18} color={ink3} />}
    </>
  );

  if (!onPress && !onLongPress) {
    return (
      <View style={rowStyle} testID={testID}>
        {content}
      </View>
    );
  }
  return (
    <Press style={rowStyle} pressedStyle={filled} onPress={onPress} onLongPress={onLongPress} testID={testID}>
      {content}
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingVertical: 11 },
  main: { flex: 1, minWidth: 0, gap: 2 },
  title: { fontSize: 15, fontWeight: '600' },
  subtitle: { fontSize: 12.5 },
});
