import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Icon } from '../icons';

export interface RowContentProps {
  title?: string;
  /** Drawn in the title's place. */
  titleNode?: ReactNode;
  subtitle?: ReactNode;
  subtitleLines?: number;
  /** Under the subtitle. */
  extra?: ReactNode;
  leading?: ReactNode;
  trailing?: ReactNode;
  chevron?: boolean;
}

/** The content of a row without its container. The parent lays its children out in a row. */
export function RowContent(props: RowContentProps) {
  const { title, titleNode, subtitle, subtitleLines = 3, extra, leading, trailing, chevron } = props;
  const { ink, ink2 } = theme();
  return (
    <>
      {leading}
      <View style={styles.main}>
        {titleNode ??
          (title && (
            <Text style={[styles.title, { color: ink }]} numberOfLines={2}>
              {title}
            </Text>
          ))}
        {typeof subtitle === 'string' && subtitle ? (
          <Text style={[styles.subtitle, { color: ink2 }]} numberOfLines={subtitleLines}>
            {subtitle}
          </Text>
        ) : (
          subtitle || null
        )}
        {extra}
      </View>
      {trailing != null && <View style={styles.trailing}>{trailing}</View>}
      {chevron && <Chevron />}
    </>
  );
}

/** Points forward, which is left in a right-to-left layout. */
export function Chevron() {
  return <Icon name="chevL" size={18} color={theme().ink3} />;
}

const styles = StyleSheet.create({
  main: { flex: 1, minWidth: 0, gap: 2 },
  title: { fontSize: 15, fontWeight: '600' },
  subtitle: { fontSize: 12.5 },
  trailing: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
