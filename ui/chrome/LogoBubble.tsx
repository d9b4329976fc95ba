/*
 * Draws a logo in a rounded box and falls back when there is none. A picture comes first, then the
 * product's mark if `brand` is set, and otherwise a letter from the name on a gradient. The three
 * share one box style, and the sizes inside follow from `size`.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { LogoMark } from '../art';
import { monogram } from './monogram';

interface Props {
  uri?: string | null;
  name?: string | null;
  size?: number;
  /**
   * Applied last in each case, so it can override the box's own size, colours and border.
   */
  style?: StyleProp<ViewStyle>;
  /** Without a logo of its own the bubble shows the product's mark in place of a letter. */
  brand?: boolean;
}

export function LogoBubble({ uri, name, size = 40, style, brand = false }: Props) {
  const colors = theme();
  // Without a connection a picture may not come; an empty frame would look broken.
  const [missingUri, setMissingUri] = useState<string>();
  // The corners scale with the box: a size of 40 gives a radius of 12.
  const box = [styles.box, { width: size, height: size, borderRadius: size * 0.3 }];

  // The state keeps the address that failed rather than a flag, so a different address is tried
  // straight away. A null or empty one goes on to the fallbacks.
  if (uri && uri !== missingUri) {
    return (
      <View style={[...box, { backgroundColor: colors.surface, borderColor: colors.glassLine }, style]}>
        <Image
          source={{ uri }}
          onError={() => setMissingUri(uri)}
          style={{ width: size * 0.82, height: size * 0.82 }}
          resizeMode="contain"
          accessibilityLabel={name || 'logo'}
        />
      </View>
    );
  }

  if (brand) {
    return (
      <View
        style={[...box, { backgroundColor: '#F7F3EC', borderColor: colors.glassLine }, style]}
        testID="brand-mark"
        role="img"
        aria-label={name || 'دورفانتا'}
      >
        <LogoMark size={size} />
      </View>
    );
  }

  // At size 40 the letter is 18 high, rounded from 17.6, on a line of 24. `monogram` copes with a
  // missing name, so there is a letter in any case.
  return (
    <LinearGradient
      colors={[colors.primary, colors.primaryStrong]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={[...box, { borderColor: 'transparent' }, style]}
    >
      <Text
        style={[
          font(700, 'display'),
          { color: colors.onPrimary, fontSize: Math.round(size * 0.44), lineHeight: Math.round(size * 0.6) },
        ]}
      >
        {monogram(name)}
      </Text>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    boxShadow: '0px 6px 8px rgba(0,0,0,0.2)',
  },
});
