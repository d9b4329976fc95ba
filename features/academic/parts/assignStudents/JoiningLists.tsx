/*
 * Draws two groups in one scrolling list: the students already in a section, which can't be
 * pressed, and the candidates, which can be picked. It keeps no state of its own: the caller
 * passes in the picked ids, the search element and whether there is room, and gets each pressed
 * candidate back through `onPick`. A single element can take the place of both groups under the
 * same header.
 */
import type { ReactElement } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';

import { centeredColumn, SectionHeader, spacing, Text, theme, useKeyboardFocusScroll } from '../../../../ui';
import type { StudentRow } from '../../records';
import { FaintRule } from '../FaintRule';
import { longList } from '../longList';
import { StudentLine } from '../students/StudentLine';

interface Props {
  header: ReactElement;
  /** Stands above the candidates: what they are searched by. */
  search: ReactElement;
  /** Undefined while it isn't known who is in the section. */
  roster: StudentRow[] | undefined;
  candidates: StudentRow[];
  /**
   * When set, both groups are dropped and this stands under the header, for instance while there
   * is nothing to list.
   */
  inPlaceOfLists: ReactElement | undefined;
  loading: boolean;
  /**
   * Ids of the picked candidates. The caller owns them and has to pass a new list after `onPick`
   * for a tick to change.
   */
  picked: string[];
  hasRoom: boolean;
  onPick: (student: StudentRow) => void;
}

/** The students of a section, and under them those who can join it. */
export function JoiningLists(props: Props) {
  const { roster = [], candidates, loading, picked, hasRoom, onPick } = props;
  const focusScroll = useKeyboardFocusScroll();
  // Both groups exist even when they hold nobody, so their headings, and the search field with
  // them, stay on screen. An undefined roster is treated as an empty one and counts as 0 in its
  // title.
  const groups = [
    { key: 'roster', title: `طلاب الشعبة (${roster.length})`, data: roster, emptyText: 'لا طلاب في هذه الشعبة بعد.' },
    {
      key: 'candidates',
      title: `متاحون للإضافة (${candidates.length})`,
      data: candidates,
      emptyText: loading ? '…جارٍ التحميل' : 'لا طلاب متاحون.',
    },
  ];
  // `ListEmptyComponent` appears only when there are no sections at all, which is why
  // `inPlaceOfLists` swaps the groups for an empty array. A group without students doesn't make
  // the list empty, so its text comes from the section footer instead.
  return (
    <SectionList
      {...longList}
      {...focusScroll}
      sections={props.inPlaceOfLists ? [] : groups}
      keyExtractor={({ id }) => id}
      ListHeaderComponent={props.header}
      ListEmptyComponent={props.inPlaceOfLists}
      renderSectionHeader={({ section: { key, title } }) => (
        <View style={styles.heading}>
          <SectionHeader title={title} />
          {key === 'candidates' && props.search}
        </View>
      )}
      renderItem={({ item, section: { key } }) => {
        // A roster line gets neither a tick nor a press handler. Its detail begins with a
        // right-to-left mark, as in `originOf`.
        if (key === 'roster') return <StudentLine student={item} detail={`\u200f${item.academicNumber}`} />;
        // With no room left, candidates not yet picked are dimmed, while picked ones stay bright
        // so that they can be seen and unpicked. The press handler is passed along in both cases,
        // so the caller decides what a press on a dimmed line does.
        const checked = picked.includes(item.id);
        return (
          <StudentLine
            testID={`assign-student-${item.id}`}
            student={item}
            detail={originOf(item)}
            checked={checked}
            dim={!checked && !hasRoom}
            onPress={onPick}
          />
        );
      }}
      renderSectionFooter={({ section: { data, emptyText } }) =>
        data.length === 0 ? <Text style={[styles.empty, { color: theme().ink3 }]}>{emptyText}</Text> : null
      }
      ItemSeparatorComponent={FaintRule}
      stickySectionHeadersEnabled={false}
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
}

/** Where a student comes from. The mark keeps a line that begins with a number in the order of reading. */
const originOf = ({ academicNumber, grade, section }: StudentRow) =>
  `\u200f${[academicNumber, grade?.name, section?.name ?? 'بدون شعبة'].filter(Boolean).join(' · ')}`;

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { ...centeredColumn, flexGrow: 1, paddingHorizontal: spacing.md, paddingBottom: spacing.lg },
  heading: { gap: 12, paddingTop: 16, paddingBottom: 10 },
  empty: { fontSize: 13 },
});
