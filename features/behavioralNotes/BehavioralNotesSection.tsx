/*
 * Shows a student's three latest notes under a heading on a page about that student, or nothing
 * where the BehavioralNotes route can't be opened. `Loaded` turns the query into a waiting line, a
 * text for no notes, or the list with its link to the full one. The button for a new note stands
 * outside `Loaded`, so it doesn't depend on the state of the read, and gives way to a hint when
 * the student has no section.
 */
import { StyleSheet } from 'react-native';

import { canOpen, useAppNavigation } from '../../core/navigation';
import { Button, GroupCard, LoadingLine, SectionCard, SectionLabel, Text, TextLink, theme } from '../../ui';
import { Loaded } from '../../ui/lists';
import { ShortNote } from './parts/ShortNote';
import { useStudentBehavioralNotes } from './queries';

interface Props {
  studentId: string;
  /** The student's section, if there is one. */
  sectionId?: string;
  /**
   * Passed on to the form, and to the list for the form opened from there.
   */
  studentName: string;
  sectionName?: string;
}

/** A student's latest notes, for the office, with links to all notes and to a new one. */
export function BehavioralNotesSection({ studentId, sectionId, studentName, sectionName }: Props) {
  const navigation = useAppNavigation();
  const query = useStudentBehavioralNotes(studentId, 3);
  const note = { color: theme().ink2 };
  // Comes after the hooks, which React needs to run in the same order on each render.
  if (!canOpen(navigation, 'BehavioralNotes')) return null;
  return (
    <>
      <SectionLabel>الملاحظات السلوكية</SectionLabel>
      <SectionCard style={styles.card}>
        <Loaded
          query={query}
          waiting={<LoadingLine />}
          empty={<Text style={note}>لا توجد ملاحظات سلوكية لهذا الطالب بعد.</Text>}
        >
          {(notes) => (
            <>
              <GroupCard bare>
                {notes.map((one) => (
                  <ShortNote key={one.id} note={one} />
                ))}
              </GroupCard>
              <TextLink
                label="عرض الكل"
                onPress={() => navigation.navigate('BehavioralNotes', { studentId, fullName: studentName })}
                testID="student-notes-all"
              />
            </>
          )}
        </Loaded>
        {sectionId ? (
          <Button
            variant="secondary"
            label="إضافة ملاحظة"
            onPress={() =>
              navigation.navigate('BehavioralNoteForm', { studentId, sectionId, studentName, sectionName })
            }
            testID="student-notes-add"
          />
        ) : (
          <Text style={note}>يجب إسناد الطالب لشعبة أولاً لإضافة ملاحظة.</Text>
        )}
      </SectionCard>
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 } });
