/*
 * Draws a 44-point circle holding the kind's icon; `1a` is appended to the colour as its alpha,
 * about 10% (26 of 255), so the colour must be a six-digit hex string.
 */
import { StyleSheet, View } from 'react-native';

import { readable } from '../../../ui';
import { Ionicon } from '../../../ui/icons';
import type { AssessmentKind } from '../kinds';

/** The kind's icon, on a pale background of its colour. */
export const KindBadge = ({ kind: { icon, color } }: { kind: Pick<AssessmentKind, 'icon' | 'color'> }) => (
  <View style={[styles.badge, { backgroundColor: `${color}1a` }]}>
    <Ionicon name={icon} size={22} color={readable(color)} />
  </View>
);

const styles = StyleSheet.create({
  badge: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
});
