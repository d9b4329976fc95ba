/*
 * Lists notes as cards, with a search field, category chips and a bar for writing a new one. The
 * category goes into the query as part of its filter, while the search text filters the loaded
 * notes on the phone as it is typed. Pressing a card opens a dialog, from which a note can be
 * edited or deleted by those who may. The params narrow the list to a student or a section, and
 * travel on to the form so that it knows the student.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { formatDateLevant } from '../../../core/dates';
import { useAppNavigation } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { createSearchMatcher } from '../../../core/text/search';
import { centeredColumn, Chip, ChipScroller, DButton, EmptyNote, FilterTray, showAppAlert } from '../../../ui';
import { LongList } from '../../../ui/lists';
import { confirmDeletion } from '../../../ui/overlays';
import { CATEGORY_OPTIONS } from '../categories';
import { NoteCard } from '../parts/NoteCard';
import { useBehavioralNotes, useDeleteBehavioralNote } from '../queries';
import type { BehavioralNote } from '../records';
import type { NoteRoutes } from '../routes';

/**
 * Bounds what is loaded, and with it what the search can find: typing looks through these 50,
 * while choosing a category asks for up to 50 of that category.
 */
const MAX_NOTES = 50;

/** The latest notes of the institute, or of one student. */
export function BehavioralNotesListScreen() {
  const navigation = useAppNavigation();
  // The link from the list of students opens this without params, hence the empty object.
  const { studentId, sectionId, fullName } = useRoute<RouteProp<NoteRoutes, 'BehavioralNotes'>>().params ?? {};
  const [category, setCategory] = useState<string>();
  const [search, setSearch] = useState('');
  const query = useBehavioralNotes({ studentId, sectionId, category, limit: MAX_NOTES });
  const offerActions = useNoteActions();

  // Name and text are joined, so a search can match either.
  const isFound = createSearchMatcher(search);
  const found = (query.data ?? []).filter(({ student, note }) => isFound(`${student.fullName} ${note}`));
  const emptyText = studentId
    ? 'لا توجد ملاحظات سلوكية لهذا الطالب بعد.'
    : search.trim() || category
      ? 'لا ملاحظات مطابقة لهذا البحث أو الفئة.'
      : 'لا توجد ملاحظات سلوكية بعد.';

  return (
    <View style={styles.fill}>
      <LongList
        data={found}
        keyOf={({ id }) => id}
        query={query}
        gap={10}
        renderItem={(note) => <NoteCard note={note} onPress={offerActions} />}
        empty={query.error ? undefined : <EmptyNote icon="note" text={emptyText} />}
        header={
          <>
            <FilterTray
              search={{
                value: search,
                onChange: setSearch,
                placeholder: 'بحث بالاسم أو نصّ الملاحظة…',
                testID: 'notes-search',
              }}
            />
            <CategoryChips value={category} onChange={setCategory} />
          </>
        }
      />
      <NewNoteBar
        onPress={() => navigation.navigate('BehavioralNoteForm', { studentId, sectionId, studentName: fullName })}
      />
    </View>
  );
}

/**
 * Pressing the active chip again clears the filter, just as the chip for all categories does: both
 * report undefined.
 */
function CategoryChips({ value, onChange }: { value: string | undefined; onChange: (category?: string) => void }) {
  return (
    <View testID="notes-categories">
      <ChipScroller>
        <Chip label="كل الفئات" active={!value} onPress={() => onChange()} testID="notes-cat-all" />
        {CATEGORY_OPTIONS.map(({ id, label }) => (
          <Chip
            key={id}
            label={label}
            active={id === value}
            onPress={() => onChange(id === value ? undefined : id)}
            testID={`notes-cat-${id}`}
          />
        ))}
      </ChipScroller>
    </View>
  );
}

function NewNoteBar({ onPress }: { onPress: () => void }) {
  // Keeps the button clear of the system's area at the bottom, with 12 as the least: an inset of
  // 34 gives 34, one of 0 gives 12.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingBottom: Math.max(bottom, 12) }]}>
      <DButton block label="+ ملاحظة سلوكية جديدة" onPress={onPress} testID="notes-add" />
    </View>
  );
}

/** Shows the whole note in a dialog, with the actions that the user is allowed. */
function useNoteActions() {
  const navigation = useAppNavigation();
  const { user } = useAuth();
  const { mutateAsync: remove } = useDeleteBehavioralNote();
  const isOffice = user?.role === 'ADMIN' || user?.role === 'SECRETARY';

  return (item: BehavioralNote) => {
    const { id, student, category, note, createdAt, createdBy } = item;
    // Office staff may manage the notes of others; a teacher may manage just those with their own
    // id in `createdBy`. Other users, and a missing one, get the text with a button to close it.
    const mayManage = isOffice || (user?.role === 'TEACHER' && createdBy === user.id);
    // The deletion is handed over as a function, so asking doesn't yet remove anything.
    const askToDelete = () =>
      confirmDeletion('تأكيد الحذف', `حذف هذه الملاحظة عن ${student.fullName}؟`, () => remove(id));
    const edit = () => navigation.navigate('BehavioralNoteForm', { note: item });
    showAppAlert(`${student.fullName} — ${category}`, `${note}\n\n${formatDateLevant(createdAt)}`, [
      ...(mayManage
        ? [
            { text: 'تعديل', onPress: edit },
            { text: 'حذف', style: 'destructive' as const, onPress: askToDelete },
          ]
        : []),
      { text: 'إلغاء', style: 'cancel' },
    ]);
  };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: { ...centeredColumn, paddingHorizontal: 16, paddingTop: 8 },
});
