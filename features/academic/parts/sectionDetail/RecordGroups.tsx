/*
 * Flattens groups of records into a single array of lines, so that one LongList can show them all
 * and knows which lines are headings. Each group yields its heading, its rows if it is expanded,
 * and a note. Whether it is expanded depends on the user's last press, kept here by group key, or
 * otherwise on the number of rows.
 */
import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { font, Icon, ListRow, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { LongList, type Reading } from '../../../../ui/lists';

type RecordRow = { id: string; title: string; subtitle: string; onPress: () => void };
export type RecordGroup = { key: string; heading: string; rows: RecordRow[] };

/** Groups with up to this many rows start expanded, because the next heading is still visible below them. */
const EXPANDED_UP_TO = 8;

interface Props {
  header: ReactElement;
  groups: RecordGroup[];
  query: Reading<unknown>;
}

/** Collapsible groups of records with sticky headings. */
export function RecordGroups({ header, groups, query }: Props) {
  // Holds only the groups that have been pressed. The others keep following their row count, even
  // when it changes.
  const [chosen, setChosen] = useState<Record<string, boolean>>({});

  // Row keys start with the group's key, because records of different groups could share an id and
  // the list needs distinct keys.
  const lines = groups.flatMap(({ key, heading, rows }) => {
    // An explicit false must win over the default, hence ?? and not ||. Without a choice, 8 rows
    // start expanded and 9 collapsed.
    const open = chosen[key] ?? rows.length <= EXPANDED_UP_TO;
    const group = { heading, count: rows.length, open };
    return [
      {
        key,
        isHeading: true,
        content: <GroupHeading {...group} onPress={() => setChosen({ ...chosen, [key]: !open })} />,
      },
      ...(open ? rows : []).map(({ id, ...row }) => ({
        key: `${key} ${id}`,
        isHeading: false,
        content: <ListRow {...row} style={styles.row} />,
      })),
      { key: `${key} note`, isHeading: false, content: <GroupNote {...group} /> },
    ];
  });

  return (
    <LongList
      data={lines}
      keyOf={({ key }) => key}
      itemHeight={64}
      isHeading={(line) => line.isHeading}
      renderItem={({ content }) => content}
      header={header}
      query={query}
    />
  );
}

type Heading = { heading: string; count: number; open: boolean };

function GroupHeading({ heading, count, open, onPress }: Heading & { onPress: () => void }) {
  const { surface, ink, ink3 } = theme();
  return (
    <Press aria-expanded={open} onPress={onPress} style={[styles.heading, { backgroundColor: surface }]}>
      <Icon name={open ? 'chevD' : 'chevL'} size={18} color={ink3} />
      <Text style={[styles.headingText, font(700), { color: ink }]}>{`${heading} (${count})`}</Text>
    </Press>
  );
}

function GroupNote({ count, open }: Heading) {
  // The note line exists for each group but stays blank while rows are showing. An empty group
  // says so whether it is open or not.
  if (open && count > 0) return null;
  return (
    <View style={styles.note}>
      <Text style={[styles.noteText, { color: theme().ink3 }]}>
        {count === 0 ? 'لا يوجد' : `اضغط العنوان لعرض ${count} عنصر`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 46,
    paddingHorizontal: 10,
    borderRadius: 12,
  },
  headingText: { fontSize: 16 },
  row: { marginBottom: 8 },
  note: { paddingStart: 36, paddingTop: 4, paddingBottom: 14 },
  noteText: { fontSize: 13 },
});
