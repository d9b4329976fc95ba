import { canOpen, openRoute, useAppNavigation } from '../../core/navigation';
import { GroupCard, Row, Well } from '../../ui';

/** Leads from the list of students to all notes about them. */
export function BehavioralNotesLink() {
  const navigation = useAppNavigation();
  if (!canOpen(navigation, 'BehavioralNotes')) return null;
  return (
    <GroupCard>
      <Row
        leading={<Well icon="note" />}
        title="الملاحظات السلوكية"
        subtitle="كل ما سُجّل عن طلاب المعهد"
        onPress={() => openRoute(navigation, 'BehavioralNotes')}
        testID="students-behavioral-notes"
      />
    </GroupCard>
  );
}
