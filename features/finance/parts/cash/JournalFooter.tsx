/*
 * Draws the bar beneath the cash journal, with page turning above and the buttons for new entries
 * below. It holds no state: the chosen page and the direction of a new entry are reported to the
 * parent, which acts on them.
 */
import { StyleSheet, View } from 'react-native';

import { font, Text } from '../../../../ui';
import { ButtonRow, Press } from '../../../../ui/board';
import { Ionicon, type IoniconName } from '../../../../ui/icons';
import { DIRECTION_META } from '../../cash';
import type { CashDirection } from '../../cashRecords';
import { BottomBar } from '../BottomBar';
import { PageTurner } from '../PageTurner';
import { ON_DIRECTION } from './DirectionSwitch';

/**
 * The buttons appear in this order. Each direction must occur once, since it is the React key; it
 * also picks the colour from DIRECTION_META, ends the testID, as in 'journal-new-IN', and is what
 * onNew receives.
 */
const NEW_ENTRY: { direction: CashDirection; label: string; icon: IoniconName }[] = [
  { direction: 'IN', label: 'تسجيل وارد', icon: 'download-outline' },
  { direction: 'OUT', label: 'تسجيل صادر', icon: 'share-outline' },
];

interface Props {
  page: number;
  /**
   * With none or one, the page turner is left out and the buttons stand alone.
   */
  pages: number;
  onPage: (page: number) => void;
  onNew: (direction: CashDirection) => void;
}

/** Stays under the journal: its pages, and the ways to a new entry. */
export const JournalFooter = ({ page, pages, onPage, onNew }: Props) => (
  <BottomBar>
    <View style={styles.column}>
      {pages > 1 && <PageTurner page={page} pages={pages} onChange={onPage} />}
      <ButtonRow>
        {NEW_ENTRY.map(({ direction, label, icon }) => (
          <Press
            key={direction}
            onPress={() => onNew(direction)}
            testID={`journal-new-${direction}`}
            style={[styles.button, { backgroundColor: DIRECTION_META[direction].color }]}
          >
            <Ionicon name={icon} size={18} color={ON_DIRECTION} />
            <Text numberOfLines={1} style={[styles.label, font(700, 'display')]}>
              {label}
            </Text>
          </Press>
        ))}
      </ButtonRow>
    </View>
  </BottomBar>
);

/**
 * Label and icon take ON_DIRECTION and not a theme colour, because they lie on the direction's own
 * fill. The fill is set inline, as it differs from button to button.
 */
const styles = StyleSheet.create({
  column: { gap: 4 },
  button: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 14,
  },
  label: { fontSize: 15, color: ON_DIRECTION },
});
