/*
 * Shows the current page between a button for the previous page and one for the next. The parent
 * holds the page number and changes it in the two callbacks. The row is laid out for right-to-left
 * reading, which is why the previous button carries the right chevron and the next one the left.
 */
import { StyleSheet, View } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { ltr } from './direction';
import { IconButton } from './IconButton';

interface Props {
  /**
   * Counts from 1, as it is shown without an offset.
   */
  page: number;
  totalPages: number;
  onPrev: () => void;
  onNext: () => void;
  /**
   * Decided by the parent and not worked out from `page` and `totalPages`. False disables the
   * button, so a press on it doesn't reach `onPrev`.
   */
  canPrev: boolean;
  canNext: boolean;
}

/**
 * The page numbers go through `ltr` because a right-to-left line would otherwise lay out "2 / 5"
 * as "5 / 2".
 */
export function Pager({ page, totalPages, onPrev, onNext, canPrev, canNext }: Props) {
  const { ink, ink3 } = theme();
  return (
    <View role="group" aria-label={`صفحة ${page} من ${totalPages}`} style={styles.row}>
      <IconButton
        icon="chevR"
        size={40}
        accessibilityLabel="الصفحة السابقة"
        testID="pager-prev"
        disabled={!canPrev}
        onPress={onPrev}
      />
      <View style={styles.middle}>
        <Text style={[styles.page, font(700, 'display'), { color: ink }]}>{ltr(`${page} / ${totalPages}`)}</Text>
        <Text style={[styles.caption, { color: ink3 }]}>صفحة</Text>
      </View>
      <IconButton
        icon="chevL"
        size={40}
        accessibilityLabel="الصفحة التالية"
        testID="pager-next"
        disabled={!canNext}
        onPress={onNext}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 14 },
  middle: { minWidth: 64, alignItems: 'center' },
  page: { fontSize: 20, lineHeight: 28 },
  caption: { fontSize: 11 },
});
