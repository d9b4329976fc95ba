import { canOpen, useAppNavigation } from '../../core/navigation';
import { GroupCard, Row, Well } from '../../ui';

/** A link from the list of students to the notes about all of them. */
export function BehavioralNotesLink() {
  const navigation = useAppNavigation();
  if (!canOpen(navigation, 'BehavioralNotes')) return null;
  return (
    <GroupCard>
      <Row
        leading={<Well icon="note" />}
        title="الملاحظات السلوكية"
        subtitle="كل ما سُجّل عن طلاب المعهد"
        onPress={() => navigation.navigate('BehavioralNotes')}
        testID="students-behavioral-notes"
      />
    </GroupCard>
  );
}
