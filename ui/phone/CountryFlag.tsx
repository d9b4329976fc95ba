import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { SyrianFlag } from '../art';
import { flagFace } from './flagFace';

type Props = {
  iso2: string;
  /** The flag as an emoji. */
  fallback: string;
  size?: number;
};

/** Phones still show Syria's former flag as its emoji, so the app draws that one itself. */
export function CountryFlag({ iso2, fallback, size = 18 }: Props) {
  if (iso2 !== 'SY') return <Text style={[flagFace, { fontSize: size }]}>{fallback}</Text>;
  return (
    <View style={styles.cloth}>
      <SyrianFlag height={size} />
    </View>
  );
}

const styles = StyleSheet.create({ cloth: { borderRadius: 2, overflow: 'hidden' } });
