/*
 * Shows a search box, a filter button and a removable tag for each active filter, and opens the
 * sheet where filters are chosen. Values come in through `search` and `groups`, and each change
 * goes straight back through their callbacks. The button's count, the tags and the sheet all draw
 * on the same groups, so they agree after any change. The eraser plays for clearing and removing,
 * not for choosing.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { playEraser } from '../../core/http/eraser';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Press } from '../board';
import { ChalkCircle } from '../chalk';
import { Icon } from '../icons';
import { TextInput, underline } from '../inputs';
import { ChoiceTag } from './ChoiceTag';
import { isActive, optionOf, reset, type FilterGroup } from './filterGroups';
import { FilterSheet } from './FilterSheet';

export interface FilterSearch {
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
  /** For a sheet that people open to search it. */
  autoFocus?: boolean;
  testID?: string;
}

interface Props {
  search?: FilterSearch;
  /**
   * Without groups there is no filter button, so the sheet can't be opened.
   */
  groups?: readonly FilterGroup[];
  /**
   * Shares a row with `actions`, shown when either is given. With actions alone the empty text
   * still takes the start of the row and keeps them at its end.
   */
  summary?: string;
  actions?: ReactNode;
  /**
   * Start of the ids of the button, the tags and the sheet: "filter" gives "filter-open" and
   * "filter-clear-section".
   */
  testID?: string;
}

/** Search and filters above a list. A controlled component: the screen owns the values. */
export function FilterTray({ search, groups = [], summary, actions, testID = 'filter' }: Props) {
  // The one thing the tray remembers itself. Filters stay as they are when the sheet closes.
  const [open, setOpen] = useState(false);
  // Computed on each render, so a tag disappears as soon as the screen passes the reset value.
  const active = groups.filter(isActive);
  return (
    <View style={styles.column}>
      <View style={styles.searchRow}>
        {search ? <SearchBox {...search} /> : <View style={styles.fill} />}
        {groups.length > 0 && (
          <FilterButton count={active.length} onPress={() => setOpen(true)} testID={`${testID}-open`} />
        )}
      </View>
      {active.length > 0 && (
        <View style={styles.wrapping}>
          {active.map((group) => (
            <FilterTag key={group.key} group={group} testID={`${testID}-clear-${group.key}`} />
          ))}
        </View>
      )}
      {(!!summary || !!actions) && (
        <View style={[styles.wrapping, styles.apart]}>
          <Text aria-live="polite" style={[styles.summary, { color: theme().ink3 }]}>
            {summary}
          </Text>
          <View style={styles.wrapping}>{actions}</View>
        </View>
      )}
      <FilterSheet visible={open} groups={groups} onClose={() => setOpen(false)} testID={testID} />
    </View>
  );
}

/**
 * The text shown is the screen's `value`, so the cross empties the box by asking the screen for an
 * empty string. It is hidden while there is nothing to clear.
 */
function SearchBox({ value, onChange, placeholder, autoFocus, testID }: FilterSearch) {
  const { ink3 } = theme();
  const clear = () => {
    onChange('');
    playEraser();
  };
  return (
    <View style={[styles.searchBox, underline('resting')]}>
      <Icon name="search" size={18} color={ink3} />
      <TextInput
        value={value}
        onChangeText={onChange}
        placeholder={placeholder}
        accessibilityLabel={placeholder}
        autoFocus={autoFocus}
        autoCorrect={false}
        returnKeyType="search"
        testID={testID}
        style={styles.searchInput}
      />
      {value !== '' && (
        <Press onPress={clear} hitSlop={8} aria-label="مسح البحث" testID={testID && `${testID}-clear`}>
          <Icon name="x" size={16} color={ink3} />
        </Press>
      )}
    </View>
  );
}

/**
 * A count of 0 gives a fainter circle, no badge and a label without a number. Otherwise the label
 * speaks the count, since it replaces the badge for screen readers.
 */
function FilterButton({ count, onPress, testID }: { count: number; onPress: () => void; testID: string }) {
  const { secondary, onSecondary, ink } = theme();
  const color = count ? secondary : ink;
  return (
    <Press
      onPress={onPress}
      aria-label={count ? `فلترة، ${count} فعّالة` : 'فلترة'}
      testID={testID}
      style={styles.filterButton}
      pressedStyle={{ opacity: 0.8 }}
    >
      <ChalkCircle size={44} seed={7} color={color} opacity={count ? 0.9 : 0.45} />
      <Icon name="sliders" size={19} color={color} />
      {count > 0 && (
        <View style={[styles.badge, { backgroundColor: secondary }]}>
          <Text style={[styles.badgeText, { color: onSecondary }]}>{count}</Text>
        </View>
      )}
    </Press>
  );
}

/**
 * Removes one filter, with one eraser sound per tag. The sheet's button for all filters resets the
 * groups directly, which is why it makes a single sound.
 */
function FilterTag({ group, testID }: { group: FilterGroup; testID: string }) {
  // A value without a matching option gives an empty name, and the tag still appears so that the
  // filter can be removed.
  const choice = optionOf(group)?.label ?? '';
  const remove = () => {
    reset(group);
    playEraser();
  };
  return (
    <ChoiceTag onRemove={remove} aria-label={`إزالة فلتر ${group.title}: ${choice}`} testID={testID}>
      <Text style={{ fontWeight: '600', color: theme().ink2 }}>{group.title}: </Text>
      {choice}
    </ChoiceTag>
  );
}

/**
 * `as const` keeps the literal types; as plain strings they would not be accepted as alignment
 * values where they are spread into the styles.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The badge overlaps the button's corner by 2. Its radius is half its height, so one digit sits in
 * a circle, and a longer count widens it.
 */
const styles = StyleSheet.create({
  column: { gap: 10 },
  fill: { flex: 1 },
  searchRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  searchBox: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, height: 48, paddingHorizontal: 4 },
  searchInput: { flex: 1, minWidth: 0, fontSize: 15, alignSelf: 'stretch' },
  filterButton: { width: 44, height: 44, ...centred },
  badge: { position: 'absolute', top: -2, end: -2, minWidth: 18, height: 18, borderRadius: 9, ...centred },
  badgeText: { fontSize: 10.5, fontWeight: '700', lineHeight: 13 },
  wrapping: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  apart: { justifyContent: 'space-between' },
  summary: { fontSize: 11.5 },
});
