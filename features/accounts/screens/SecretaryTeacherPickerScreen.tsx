/*
 * Lets a secretary search for a teacher and pick the one to act for. The typed text and the search
 * term are kept apart: the field shows the first, while the query and the wording of the empty
 * state follow the second. Picking a row opens the hub for that teacher.
 */
import { useState } from 'react';

import { openRoute, useAppNavigation } from '../../../core/navigation';
import { strings } from '../../../core/text/strings';
import { useSearchTerm } from '../../../core/useSearchTerm';
import { EmptyState, ListRow, ltr, TextField, Well } from '../../../ui';
import { EndlessList } from '../../../ui/lists';
import { useTeachersToActFor } from '../queries';

const { secretaryTeacherPicker } = strings;

export function SecretaryTeacherPickerScreen() {
  const navigation = useAppNavigation();
  const [search, setSearch] = useState('');
  const term = useSearchTerm(search);
  // The subtitle uses || and not ??, so an empty email gives way to the phone, and an empty phone
  // to the dash. The name is passed along with the id, because the hub shows it from its params
  // without loading the teacher.
  return (
    <EndlessList
      query={useTeachersToActFor(term)}
      header={
        <TextField
          icon="search"
          returnKeyType="search"
          placeholder={secretaryTeacherPicker.searchPlaceholder}
          value={search}
          onChangeText={setSearch}
          testID="secretary-teacher-search"
        />
      }
      empty={
        <EmptyState
          icon="cap"
          title={secretaryTeacherPicker.emptyTitle}
          description={term ? secretaryTeacherPicker.emptyFilteredDescription : secretaryTeacherPicker.emptyDescription}
        />
      }
      renderRow={({ id, fullName, email, phone }) => (
        <ListRow
          leading={<Well icon="user" size={40} />}
          title={fullName}
          subtitle={ltr(email || phone || '—')}
          onPress={() => openRoute(navigation, 'SecretaryActingHub', { teacherId: id, teacherName: fullName })}
          testID={`secretary-teacher-row-${id}`}
        />
      )}
    />
  );
}
