/*
 * Links more students to an existing guardian. `usePickedStudents` holds the search and the
 * selection, the picker edits them, and the button sends all picked ids in a single write. The
 * error text lives in the parent, which passes it in as `failure` and takes changes through
 * `onFailure`. Students who are already this guardian's children are left out of the results and
 * dropped from the selection.
 */
import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../../../core/http/errors';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { Button, FailureLine } from '../../../../ui';
import type { Guardian } from '../../records';
import { useAddGuardianChildren } from '../../queries';
import { Section } from '../detail/Section';
import { StudentPicker } from '../StudentPicker';
import { usePickedStudents } from '../usePickedStudents';

interface Props {
  guardian: Guardian;
  failure: string | undefined;
  onFailure: (text: string | undefined) => void;
}

export function AddChildren({ guardian, failure, onFailure }: Props) {
  const { pickedIds, startOver, picker } = usePickedStudents();
  const { mutateAsync: addChildren } = useAddGuardianChildren(guardian.id);
  const [add, isAdding] = useOneAtATime(async () => {
    onFailure(undefined);
    try {
      await addChildren(pickedIds);
      // Reached only if the write succeeded, so a failed attempt keeps the selection for another
      // try.
      startOver();
    } catch (failure) {
      onFailure(getErrorMessage(failure));
    }
  });
  // Follows the guardian passed in, so the answer changes once a refreshed one arrives. Only
  // picked students reach `onToggle` below, where toggling therefore means removing; the next
  // render finds none left.
  const isChild = ({ id }: { id: string }) => guardian.students.some((child) => child.id === id);
  // Whoever was added without an answer is no longer picked: servers may refuse to add a child again.
  picker.selected.filter(isChild).forEach(({ id, label }) => picker.onToggle(id, label));
  return (
    <Section title="إضافة ابن">
      <View style={styles.parts}>
        <StudentPicker
          {...picker}
          results={picker.results.filter((student) => !isChild(student))}
          emptyText="لا يوجد طلاب آخرون مطابقون."
        />
        <Button
          label={pickedIds.length > 1 ? `إضافة ${pickedIds.length} أبناء` : 'إضافة الابن'}
          loading={isAdding}
          disabled={pickedIds.length === 0}
          onPress={() => void add()}
          testID="guardian-add-children"
        />
        <FailureLine text={failure} />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({ parts: { gap: 12 } });
