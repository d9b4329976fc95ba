/*
 * Draws one line for a payee: a round icon, the name with a detail below it, and whatever the
 * caller puts at the end. An inactive person is still shown, with a tag beside the name.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Tag, Text, theme } from '../../../ui';
import { ChalkDisc } from '../../../ui/chalk';
import { Ionicon } from '../../../ui/icons';

interface Props {
  fullName: string;
  isActive: boolean;
  detail: string;
  /** Placed at the end of the line. */
  children?: ReactNode;
}

/** The name and avatar of the person who is paid. */
export function PayeeLine({ fullName, isActive, detail, children }: Props) {
  const { ink, ink2, primaryText } = theme();
  return (
    <View style={styles.line}>
      <ChalkDisc size={40} color={primaryText}>
        <Ionicon name="person-outline" size={18} color={primaryText} />
      </ChalkDisc>
      <View style={styles.fill}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={[styles.name, { color: ink }]}>
            {fullName}
          </Text>
          {!isActive && <Tag label="معطَّل" />}
        </View>
        <Text style={[styles.detail, { color: ink2 }]}>{detail}</Text>
      </View>
      {children}
    </View>
  );
}

/**
 * name may shrink, so a long one is cut before it can push the tag out of the line. fill takes the
 * width that the disc and the children leave.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  fill: { flex: 1, minWidth: 0, gap: 2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1, fontSize: 15, fontWeight: '700' },
  detail: { fontSize: 12.5 },
});
