import { StyleSheet, View } from 'react-native';

import { DButton, Text, theme } from '../../../ui';

interface Props {
  page: number;
  pageCount: number;
  onChange: (page: number) => void;
  /** How many there are on all pages: "24 جهاز". */
  total?: string;
  /** Until the page that was asked for is there. */
  disabled?: boolean;
}

/** Leads through a long list one page at a time. */
export function PageButtons({ page, pageCount, onChange, total, disabled = false }: Props) {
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
