/*
 * Shows the current choice in a single control and opens a window with a search box and the
 * matching options. The outer component owns whether the window is open, while the panel inside
 * owns the search text. The chosen id belongs to the parent: a press on an option reports its id
 * through `onChange`, and the new label appears once the parent passes that id back as `value`.
 * The same control also reports loading and failure, and a press on it then retries instead of
 * opening.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { searchKeys } from '../../core/platform/arrowKeys';
import { createSearchMatcher } from '../../core/text/search';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { centeredColumn, spacing, typography } from '../../core/theme/tokens';
import { useAnnouncement } from '../../core/useAnnouncement';
import { ChoiceGroup, Press } from '../board';
import { Ionicon } from '../icons';
import { TextInput } from '../inputs';
import { LongList } from '../lists';
import { OverlayWindow } from '../overlays';
import { OptionButton, type SelectOption } from './OptionButton';

/**
 * The part of the props that the select hands on to its panel unchanged, apart from `onChange`,
 * which it wraps so that the window closes too.
 */
interface Choice {
  options: readonly SelectOption[];
  value?: string | null;
  onChange: (id: string) => void;
  /** Shown when the search has no results. */
  nothingFound?: string;
}

interface Props extends Choice {
  label?: string;
  placeholder: string;
  loading?: boolean;
  /** Why the options could not be read. */
  failure?: string;
  /** Lets a press on the failure load the options again. */
  onRetry?: () => void;
  hint?: string;
}

/** A select whose options open in a searchable list. */
export function SearchableSelect(props: Props) {
  const { label, placeholder, options, value, onChange, nothingFound, loading, failure, onRetry, hint } = props;
  const [open, setOpen] = useState(false);
  const { surface, glassLine, ink, ink3 } = theme();
  // Stays undefined when `value` is empty or its option isn't in the list, so the placeholder
  // shows in the paler ink. Only a chosen option limits the text to one line; a placeholder or a
  // failure may wrap.
  const chosen = options.find(({ id }) => id === value);
  // Loading comes before a failure, and a failure before the chosen label, so an old choice
  // doesn't hide that the options couldn't be read.
  const text = loading ? '…جارٍ التحميل' : (failure ?? chosen?.label ?? placeholder);
  // The failure is looked at before the number of options. After a failed load with no options,
  // the control can still be pressed if there is an `onRetry`; without a failure, an empty list
  // disables it.
  const disabled = loading || (failure ? !onRetry : options.length === 0);
  const close = () => setOpen(false);
  return (
    <>
      <Press
        aria-label={label && `${label}: ${text}`}
        disabled={disabled}
        onPress={failure ? onRetry : () => setOpen(true)}
        style={[styles.control, { borderColor: glassLine, backgroundColor: surface }, disabled && styles.disabled]}
      >
        <Text numberOfLines={chosen && 1} style={[styles.value, { color: chosen ? ink : ink3 }]}>
          {text}
        </Text>
        <Ionicon name="chevron-down" size={18} color={ink3} />
      </Press>
      {!!hint && <Text style={[typography.caption, { color: ink3 }]}>{hint}</Text>}
      <OverlayWindow visible={open} placement="center" label={label ?? placeholder} onClose={close}>
        <OptionPanel
          options={options}
          value={value}
          nothingFound={nothingFound}
          onChange={(id) => {
            onChange(id);
            close();
          }}
        />
      </OverlayWindow>
    </>
  );
}

/**
 * The default message also applies when the select passes `nothingFound` on as undefined.
 */
function OptionPanel({ options, value, onChange, nothingFound = 'لا نتائج مطابقة للبحث' }: Choice) {
  const [search, setSearch] = useState('');
  const found = matching(options, search);
  // Passes `false` while anything matches, so the message is handed over only when the list is
  // empty.
  useAnnouncement(found.length === 0 && nothingFound);
  const { surface, glassLine, line, ink, ink3 } = theme();
  return (
    <View {...searchKeys} style={[styles.panel, { backgroundColor: surface, borderColor: glassLine }]}>
      <View style={[styles.search, { borderBottomColor: line }]}>
        <Ionicon name="search" size={16} color={ink3} />
        <TextInput
          autoFocus
          autoCorrect={false}
          returnKeyType="search"
          placeholder="بحث…"
          accessibilityLabel="بحث"
          value={search}
          onChangeText={setSearch}
          style={[styles.searchText, { color: ink }]}
        />
        {search !== '' && (
          <Press aria-label="مسح البحث" onPress={() => setSearch('')} style={styles.clear}>
            <Ionicon name="close-circle" size={16} color={ink3} />
          </Press>
        )}
      </View>
      <ChoiceGroup style={styles.results}>
        <LongList
          data={found}
          keyOf={({ id }) => id}
          renderItem={(option) => (
            <OptionButton
              checked
              label={option.label}
              chosen={option.id === value}
              onPress={() => onChange(option.id)}
            />
          )}
          empty={<Text style={[styles.none, { color: ink3 }]}>{nothingFound}</Text>}
          gap={spacing.xs}
          inSheet
          contentStyle={styles.rows}
        />
      </ChoiceGroup>
    </View>
  );
}

/**
 * Builds the matcher once for each search and tests only the labels, never the ids. The options
 * keep their order.
 */
function matching(options: readonly SelectOption[], search: string) {
  const isFound = createSearchMatcher(search);
  return options.filter(({ label }) => isFound(label));
}

/**
 * The panel's height is capped and `results` may shrink, so a long list gives way inside the
 * panel. Without the shrinking it would run past the cap and be cut off by `overflow`.
 */
const styles = StyleSheet.create({
  control: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 48,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 8,
  },
  disabled: { opacity: 0.6 },
  value: { ...typography.body, flex: 1 },
  panel: { ...centeredColumn, maxHeight: '70%', borderWidth: 1, borderRadius: 12, overflow: 'hidden' },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingStart: spacing.md,
    borderBottomWidth: 1.5,
  },
  searchText: { ...typography.body, flex: 1, minWidth: 0, minHeight: 48 },
  clear: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  results: { flexShrink: 1 },
  rows: { padding: spacing.sm },
  none: { ...typography.caption, textAlign: 'center', padding: spacing.md },
});
