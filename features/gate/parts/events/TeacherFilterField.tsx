/*
 * Lets the user narrow the log to one teacher. The field shows the current choice and opens a
 * sheet with a searchable list; picking a row reports the teacher to the parent and closes the
 * sheet. The selection belongs to the parent, while this code keeps only the open flag and the
 * search text.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { createSearchMatcher } from '../../../../core/text/search';
import { BottomSheet, KitBadge, LoadingLine, Row, Text, TextField, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon } from '../../../../ui/icons';
import { LongList } from '../../../../ui/lists';
import { useTeachers } from '../../../accounts/teachers';

/**
 * The name travels with the id, so the field can show the choice without having the teacher list
 * loaded.
 */
type Teacher = { id: string; fullName: string };

interface Props {
  teacher: Teacher | undefined;
  /**
   * Undefined stands for all teachers. Both the clear button and the top row of the list send it.
   */
  onChange: (teacher: Teacher | undefined) => void;
}

/** Filters the log by teacher. */
export function TeacherFilterField({ teacher, onChange }: Props) {
  // The clear button sits beside the pressable that opens the sheet, not inside it, so clearing
  // leaves the sheet closed. It takes the place of the down chevron while a teacher is chosen.
  const [isOpen, setIsOpen] = useState(false);
  const { glassLine, ink, ink2, ink3, surface } = theme();
  const close = () => setIsOpen(false);
  return (
    <View style={styles.column}>
      <Text style={[styles.label, { color: ink }]}>المعلّم</Text>
      <View style={[styles.control, { borderColor: glassLine, backgroundColor: surface }]}>
        <Press aria-label="اختيار معلّم لتصفية السجل" onPress={() => setIsOpen(true)} style={styles.value}>
          <Ionicon name="person-outline" size={18} color={ink3} />
          <Text numberOfLines={1} style={[styles.name, { color: teacher ? ink : ink2 }]}>
            {teacher?.fullName ?? 'كل المعلّمين'}
          </Text>
          {!teacher && <Ionicon name="chevron-down" size={18} color={ink3} />}
        </Press>
        {teacher && (
          <Press aria-label="إلغاء تصفية المعلّم" hitSlop={10} onPress={() => onChange(undefined)}>
            <Ionicon name="close-circle" size={18} color={ink3} />
          </Press>
        )}
      </View>
      <BottomSheet visible={isOpen} title="تصفية بمعلّم" onClose={close} holdsList>
        <TeacherChoices
          selectedId={teacher?.id}
          onPick={(picked) => {
            // Reports first and then closes, for a teacher and for the "all" row alike.
            onChange(picked);
            close();
          }}
        />
      </BottomSheet>
    </View>
  );
}

interface ChoicesProps {
  selectedId: string | undefined;
  onPick: (teacher: Teacher | undefined) => void;
}

/**
 * The row for all teachers is the list's header rather than an item, so no search text can filter
 * it out.
 */
function TeacherChoices({ selectedId, onPick }: ChoicesProps) {
  const [search, setSearch] = useState('');
  // The query takes no search term: the names are filtered here on each render, and typing sends
  // no request. Before the data arrives the list gets an empty array, and the query passed beside
  // it lets it tell waiting or failure from no match.
  const teachers = useTeachers();
  const isFound = createSearchMatcher(search);
  // One element used in two places: on the "all" row when no id is selected, otherwise on the row
  // whose id matches. Teachers with a disabled account carry a badge but can still be picked, as
  // the log can be filtered by them too.
  const check = <Ionicon name="checkmark" size={18} color={theme().primaryText} />;
  return (
    <>
      <TextField
        icon="search"
        returnKeyType="search"
        placeholder="ابحث باسم المعلّم"
        value={search}
        onChangeText={setSearch}
      />
      <LongList
        query={teachers}
        data={(teachers.data ?? []).filter(({ fullName }) => isFound(fullName))}
        keyOf={({ id }) => id}
        waiting={<LoadingLine text="...جارٍ تحميل المعلّمين" />}
        failureTitle="تعذّر تحميل قائمة المعلّمين."
        header={
          <Row
            title="كل المعلّمين"
            subtitle="بلا تصفية بمعلّم"
            trailing={!selectedId && check}
            chevron={false}
            onPress={() => onPick(undefined)}
          />
        }
        renderItem={({ id, fullName, isActive }) => (
          <Row
            title={fullName}
            trailing={
              <View style={styles.end}>
                {!isActive && <KitBadge label="معطَّل" />}
                {id === selectedId && check}
              </View>
            }
            chevron={false}
            onPress={() => onPick({ id, fullName })}
          />
        )}
        empty={<Text style={[styles.none, { color: theme().ink3 }]}>لا معلّم مطابق لهذا البحث.</Text>}
        inSheet
      />
    </>
  );
}

const styles = StyleSheet.create({
  column: { gap: 6 },
  label: { fontSize: 13, fontWeight: '600' },
  control: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 12,
  },
  value: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48 },
  name: { flex: 1, fontSize: 15 },
  end: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  none: { fontSize: 13, textAlign: 'center' },
});
