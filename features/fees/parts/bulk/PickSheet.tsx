/*
 * Supplies the pieces of a multi-select: the field with its removable chips, the searchable sheet,
 * and a note for an empty list. They hold no state, so the caller owns visibility, search text,
 * filtering and picks. Both the chips and the sheet rows report an id with its name, and the new
 * picks come back as props.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { alpha } from '../../../../core/theme/color';
import { useAnnouncement } from '../../../../core/useAnnouncement';
import {
  BottomSheet,
  Button,
  FilterTray,
  radius,
  Row,
  SelectionCheckbox,
  Text,
  theme,
  typography,
} from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon } from '../../../../ui/icons';
import { LongList } from '../../../../ui/lists';
import type { Picks } from '../../bulkAssign';

type Choice = { id: string; name: string };

interface ControlProps {
  label: string;
  /** A summary of the picks, or the placeholder. */
  text: string;
  /**
   * Read as pairs of id and name. Because the names travel with the picks, a chip can be drawn
   * even if its option is no longer among the loaded choices.
   */
  picked: Picks;
  onOpen: () => void;
  onRemove: (id: string, name: string) => void;
  testID: string;
}

/** The field that opens the sheet. The picks are listed below it, and pressing one removes it. */
export function PickControl({ label, text, picked, onOpen, onRemove, testID }: ControlProps) {
  const { surface, glassLine, ink, ink3, primarySoft, primaryText } = theme();
  // The text is dimmed like a placeholder until something is picked. Each chip is a button as a
  // whole, so its aria-label says that pressing removes the name.
  return (
    <>
      <Press
        aria-label={`${label}: ${text}`}
        onPress={onOpen}
        style={[styles.control, { backgroundColor: surface, borderColor: glassLine }]}
        testID={testID}
      >
        <Text numberOfLines={1} style={[typography.body, styles.fill, { color: picked.size > 0 ? ink : ink3 }]}>
          {text}
        </Text>
        <Ionicon name="chevron-down" size={18} color={ink3} />
      </Press>
      {picked.size > 0 && (
        <View style={[styles.chips, { backgroundColor: primarySoft }]}>
          {[...picked].map(([id, name]) => (
            <Press
              key={id}
              aria-label={`إزالة ${name}`}
              onPress={() => onRemove(id, name)}
              style={[styles.chip, { borderColor: alpha(primaryText, 0.4) }]}
            >
              <Text numberOfLines={1} style={[styles.chipText, { color: ink }]}>
                {name}
              </Text>
              <Ionicon name="close" size={14} color={ink3} />
            </Press>
          ))}
        </View>
      )}
    </>
  );
}

interface SheetProps {
  title: string;
  visible: boolean;
  onClose: () => void;
  search: string;
  onSearch: (text: string) => void;
  searchPlaceholder: string;
  /**
   * For a sheet whose list starts from a search: it focuses the search field and passes 'steady'
   * to the list instead of true.
   */
  beginsWithSearch?: boolean;
  choices: readonly Choice[];
  /** Shown if there are no choices. */
  empty: ReactElement;
  picked: Picks;
  onToggle: (id: string, name: string) => void;
  testID: string;
}

/** A searchable multi-select list in a sheet. */
export function PickSheet(props: SheetProps) {
  // The choices are drawn exactly as given. The search field only reports its text, so the caller
  // has to filter or fetch.
  const { title, visible, onClose, search, onSearch, searchPlaceholder, choices, empty, picked, onToggle } = props;
  // Each row press has already changed the picks, so this button only closes the sheet, and
  // closing it another way keeps them as well. With 3 picks it reads "تمّ (3)".
  const done = picked.size > 0 ? `تمّ (${picked.size})` : 'تمّ';
  return (
    <BottomSheet
      visible={visible}
      title={title}
      onClose={onClose}
      holdsList
      footer={<Button label={done} onPress={onClose} testID={`${props.testID}-done`} />}
    >
      <FilterTray
        search={{
          value: search,
          onChange: onSearch,
          placeholder: searchPlaceholder,
          autoFocus: props.beginsWithSearch,
          testID: `${props.testID}-search`,
        }}
      />
      <LongList
        inSheet={props.beginsWithSearch ? 'steady' : true}
        data={choices}
        keyOf={({ id }) => id}
        renderItem={({ id, name }) => (
          <Row
            title={name}
            checked={picked.has(id)}
            leading={<SelectionCheckbox checked={picked.has(id)} />}
            onPress={() => onToggle(id, name)}
            testID={`${props.testID}-${id}`}
          />
        )}
        empty={empty}
      />
    </BottomSheet>
  );
}

/**
 * The text is both drawn and passed to useAnnouncement. The failure flag changes nothing but the
 * colour.
 */
export const SheetNote = ({ text, isFailure = false }: { text: string; isFailure?: boolean }) => {
  useAnnouncement(text);
  const { danger, ink2 } = theme();
  return <Text style={[styles.note, { color: isFailure ? danger : ink2 }]}>{text}</Text>;
};

/**
 * A chip can't grow wider than its container, and chipText may shrink inside it, so a long name is
 * shortened and the close icon stays visible. The radius of 999 is larger than any chip's height
 * needs, which gives fully rounded ends.
 */
const styles = StyleSheet.create({
  control: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 8,
  },
  fill: { flex: 1 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 10, borderRadius: radius.md },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    maxWidth: '100%',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 999,
  },
  chipText: { flexShrink: 1, fontSize: 13 },
  note: { fontSize: 14, textAlign: 'center', padding: 16 },
});
