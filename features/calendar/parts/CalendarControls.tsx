/*
 * Draws the controls that decide which events the calendar shows. The mode, type and search text
 * belong to the CalendarView passed in, so the list and these controls work from the same values.
 * Pressing the active type chip again clears the filter, just as the "all" chip does. Only the
 * search field holds state of its own, a copy of the text being typed.
 */
import { startTransition, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Chip, Glass, Icon, IconButton, Segmented, TextInput, theme } from '../../../ui';
import { CALENDAR_EVENT_TYPES, eventTypeLabels } from '../records';
import { m11Strings } from '../texts';
import type { CalendarView } from './useCalendarView';

const texts = m11Strings.calendar;

/** The view switch, the type filter and the search. */
export function CalendarControls({ mode, setMode, type, setType, search, setSearch }: CalendarView) {
  // An empty string means that the field is open with nothing typed; undefined means closed. A
  // plain truthiness check would close the field as soon as the user deleted the last character.
  const isOpen = search !== undefined;
  return (
    <>
      <View style={styles.row}>
        <Segmented
          testID="calendar-mode"
          options={[
            { value: 'agenda', label: texts.modeAgenda },
            { value: 'month', label: texts.modeMonth },
          ]}
          value={mode}
          onChange={setMode}
          style={styles.modes}
        />
        <IconButton
          testID="calendar-search-toggle"
          icon={isOpen ? 'x' : 'search'}
          accessibilityLabel={isOpen ? texts.searchClose : texts.searchOpen}
          onPress={() => setSearch(isOpen ? undefined : '')}
        />
      </View>
      <View style={styles.types}>
        <Chip
          testID="calendar-type-all"
          label={texts.allShort}
          stretch
          active={!type}
          onPress={() => setType(undefined)}
        />
        {CALENDAR_EVENT_TYPES.map((one) => (
          <Chip
            key={one}
            testID={`calendar-type-${one}`}
            label={eventTypeLabels[one]}
            stretch
            active={type === one}
            onPress={() => setType(type === one ? undefined : one)}
          />
        ))}
      </View>
      {isOpen && <SearchField text={search} onChange={setSearch} />}
    </>
  );
}

/** Keeps its own text, so that typing stays responsive on slow phones while the list re-renders in a transition. */
function SearchField({ text, onChange }: { text: string; onChange: (text: string) => void }) {
  const { ink, ink3 } = theme();
  // `text` is only the starting value, so later changes to it from outside don't reach the field.
  // Closing the search unmounts this component, and opening it again starts from ''.
  const [typed, setTyped] = useState(text);
  // The order of urgency matters: the field updates at once, while the shared search text follows
  // at low priority. React can drop a list render that is already outdated by the next key press.
  // The field's own value can't go into the transition, since a controlled input has to update
  // synchronously.
  const type = (next: string) => {
    setTyped(next);
    startTransition(() => onChange(next));
  };
  return (
    <Glass style={styles.search}>
      <Icon name="search" size={18} color={ink3} />
      <TextInput
        testID="calendar-search"
        autoFocus
        returnKeyType="search"
        placeholder={texts.searchPlaceholder}
        accessibilityLabel={texts.searchPlaceholder}
        placeholderTextColor={ink3}
        value={typed}
        onChangeText={type}
        style={[styles.input, { color: ink }]}
      />
    </Glass>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  modes: { flex: 1 },
  types: { flexDirection: 'row', gap: 6 },
  search: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12 },
  input: { flex: 1, minWidth: 0, height: 46, fontSize: 15 },
});
