import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { font, Icon, ListRow, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { LongList, type Reading } from '../../../../ui/lists';

type RecordRow = { id: string; title: string; subtitle: string; onPress: () => void };
export type RecordGroup = { key: string; heading: string; rows: RecordRow[] };

interface Props {
  header: ReactElement;
  groups: RecordGroup[];
  query: Reading<unknown>;
}

/** Groups of records, each opened by its heading, which stays in sight while its records scroll by. */
export function RecordGroups({ header, groups, query }: Props) {
  const [openKeys, setOpenKeys] = useState<string[]>([]);
  const toggle = (key: string) =>
    setOpenKeys((keys) => (keys.includes(key) ? keys.filter((other) => other !== key) : [...keys, key]));

  const lines = groups.flatMap(({ key, heading, rows }) => {
    const open = openKeys.includes(key);
    const group = { heading, count: rows.length, open };
    return [
      { key, isHeading: true, content: <GroupHeading {...group} onPress={() => toggle(key)} /> },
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
