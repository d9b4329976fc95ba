/*
 * Draws a pager with a button on either side of the current position. It keeps no page itself: a
 * press reports the wanted page, and the caller passes the new one back in.
 */
import { StyleSheet, View } from 'react-native';

import { DButton, Text, theme } from '../../../ui';

interface Props {
  /**
   * Counts from 1: the back button is disabled on page 1, the forward button on page pageCount.
   */
  page: number;
  pageCount: number;
  onChange: (page: number) => void;
  /** The total number of records as text: "24 جهاز". */
  total?: string;
  /** Set while the requested page is loading. */
  disabled?: boolean;
}

/** The pager below a list. */
export function PageButtons({ page, pageCount, onChange, total, disabled = false }: Props) {
  // Page 2 of 5 with a total reads "صفحة 2 من 5 · 24 جهاز".
  const place = `صفحة ${page} من ${pageCount}`;
  return (
    <View style={styles.row}>
      <DButton
        label="السابق"
        variant="ghost"
        small
        disabled={disabled || page <= 1}
        onPress={() => onChange(page - 1)}
      />
      <Text style={[styles.place, { color: theme().ink2 }]} aria-live="polite">
        {total ? `${place} · ${total}` : place}
      </Text>
      <DButton
        label="التالي"
        variant="ghost"
        small
        disabled={disabled || page >= pageCount}
        onPress={() => onChange(page + 1)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  place: { flex: 1, fontSize: 13, textAlign: 'center' },
});
