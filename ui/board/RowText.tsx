import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';

export interface RowTextProps {
  title?: string;
  /** Drawn in the title's place. */
  titleNode?: ReactNode;
  subtitle?: ReactNode;
  subtitleLines?: number;
  /** Under the subtitle. */
  extra?: ReactNode;
}

/** The column of a row that takes the width which the things beside it leave. */
export function RowText({ title, titleNode, subtitle, subtitleLines = 1, extra }: RowTextProps) {
  const { ink, ink2 } = theme();
  return (
    <View style={styles.column}>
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
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, minWidth: 0, gap: 2 },
  title: { fontSize: 15, fontWeight: '600' },
  subtitle: { fontSize: 12.5 },
});
