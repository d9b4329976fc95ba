/*
 * Edits how many periods of each subject one section has, where a value either comes from the
 * grade or is an exception of the section. useFormCopy keeps an editable copy of the loaded
 * record: the rows read names and origin from the record, but their values from the copy. Saving
 * sends just the rows that differ from the record, and then resets the copy against fresh data.
 * Saving and removing an exception go through the same write, so they share one busy flag and one
 * error line.
 */
import { StyleSheet, View } from 'react-native';

import { useAttempt } from '../../../core/useAttempt';
import { usePlace } from '../../../core/usePlace';
import {
  Button,
  centeredColumn,
  colors,
  FailureLine,
  KeyboardAwareScreen,
  SectionCard,
  spacing,
  Text,
  typography,
} from '../../../ui';
import { Press } from '../../../ui/board';
import { Loaded } from '../../../ui/lists';
import { changedLoads, sectionToEdit, withLaterChanges } from '../curriculumForm';
import { CurriculumRow } from '../parts/curriculum/CurriculumRow';
import { SkeletonPage } from '../parts/Skeletons';
import { useFormCopy } from '../parts/useFormCopy';
import {
  useCanEditTimetable,
  useRemoveSectionCurriculumEntry,
  useSectionCurriculum,
  useUpdateSectionCurriculum,
} from '../queries';
import type { SectionCurriculumEntry, SubjectLoad } from '../records';
import type { TimetablingScreenProps } from '../routes';
import { totalWeeklyPeriods } from '../school';

/** The curriculum of one section, which can override its grade's. */
export function SectionCurriculumScreen({ route }: TimetablingScreenProps<'SectionCurriculum'>) {
  const { sectionId } = route.params;
  const canEdit = useCanEditTimetable();
  // sectionToEdit turns the record into the editable rows. It is applied again below to find the
  // changes, so both sides of that comparison have the same shape.
  const form = useFormCopy(useSectionCurriculum(sectionId), sectionToEdit);
  const { mutateAsync: update, allInDoubt } = useUpdateSectionCurriculum(sectionId);
  const rememberPlace = usePlace();
  // Removes the section's own entry for a subject, so that the subject follows the grade again.
  const { mutateAsync: follow } = useRemoveSectionCurriculumEntry(sectionId);

  // Takes the change as a function, so that any write can run through this one attempt. While one
  // runs, isWriting disables both the save button and the links that remove an exception.
  const [write, isWriting, error] = useAttempt((change: () => Promise<unknown>) => change());
  // Gets two lists: rows is the whole copy at the time of the press, changed the part to send.
  // Only changed goes to the server; rows is kept to compare with later edits.
  const save = (rows: SubjectLoad[], changed: SubjectLoad[]) =>
    write(async () => {
      // Taken before the request, because the person may move elsewhere while it runs and the
      // message has to relate to where the save began.
      const place = rememberPlace();
      await update(changed);
      // The rows stay editable during the request, so the copy may have moved on since the press.
      // The callback passes the latest copy together with the rows that were sent, so that later
      // edits can be told apart from saved ones. If update fails, this line isn't reached and the
      // edits stay in the form.
      form.reset((fresh, latest) => withLaterChanges(fresh, latest, rows));
      place.tell('تم الحفظ', 'حُدّثت استثناءات منهاج الشعبة.');
    });

  return (
    <Loaded query={form.reading} waiting={<SkeletonPage rows={8} height={72} />}>
      {({ record, copy: rows }) => {
        // Recomputed on each render from the copy, the record and the flattened allInDoubt lists.
        // The button's label, its disabled state and the saved rows all use this one result.
        const changed = changedLoads(rows, sectionToEdit(record), allInDoubt.flat());
        // Three changed rows give "حفظ الاستثناءات (3)". With none, the label says so and the
        // button is disabled, so an empty update isn't sent.
        const saveLabel = changed.length > 0 ? `حفظ الاستثناءات (${changed.length})` : 'لا تغييرات';
        return (
          <KeyboardAwareScreen
            contentContainerStyle={styles.page}
            footer={
              canEdit && (
                <View style={styles.footer}>
                  <Button
                    label={isWriting ? 'جارٍ الحفظ…' : saveLabel}
                    disabled={isWriting || changed.length === 0}
                    onPress={() => void save(rows, changed)}
                  />
                </View>
              )
            }
          >
            <SectionCard style={styles.head}>
              <Text role="heading" style={styles.title}>
                {record.gradeName} · شعبة {record.sectionName}
              </Text>
              <Text style={styles.hint}>
                المواد ترث منهاج الصف. غيّر أي قيمة لتصبح استثناءً لهذه الشعبة وحدها؛ 0 يُسقط المادة عنها.
              </Text>
              <Text style={styles.total}>مجموع حصص الشعبة: {totalWeeklyPeriods(rows)}</Text>
            </SectionCard>
            {record.entries.map((entry) => {
              // The list follows the record's entries, matched to the copy by subjectId. An entry
              // without a row in the copy is not drawn. onChange finds the row to replace by
              // object identity, which works because load comes from the same rows array.
              const load = rows.find(({ subjectId }) => subjectId === entry.subjectId);
              // Reads the saved record, not the copy: a row counts as an exception only once it is
              // stored, and only then can it be removed.
              const isException = entry.source === 'SECTION';
              return (
                load && (
                  <CurriculumRow
                    key={entry.subjectId}
                    subject={entry}
                    load={load}
                    editable={canEdit}
                    doublesLabel="حصتان متتاليتان"
                    note={originOf(entry)}
                    isException={isException}
                    onChange={(next) => form.change(rows.map((row) => (row === load ? next : row)))}
                  >
                    {canEdit && isException && (
                      <Press
                        disabled={isWriting}
                        onPress={() => void write(() => follow(entry.subjectId).then(() => form.reset()))}
                        aria-label={`إلغاء الاستثناء — ${entry.subjectName}`}
                        style={styles.follow}
                      >
                        <Text style={styles.followLabel}>إلغاء الاستثناء</Text>
                      </Press>
                    )}
                  </CurriculumRow>
                )
              );
            })}
            <FailureLine text={error} />
          </KeyboardAwareScreen>
        );
      }}
    </Loaded>
  );
}

/**
 * Builds the note under a subject from the saved entry. An exception without a grade value and
 * without need of a teacher reads "استثناء · الصف: 0 · بلا أستاذ"; an inherited subject that needs
 * a teacher gets only the text for inheritance.
 */
const originOf = ({ source, gradeWeeklyPeriods, requiresTeacher }: SectionCurriculumEntry) =>
  [
    source === 'SECTION' ? `استثناء · الصف: ${gradeWeeklyPeriods ?? 0}` : 'موروث من منهاج الصف',
    requiresTeacher ? '' : ' · بلا أستاذ',
  ].join('');

const styles = StyleSheet.create({
  page: { ...centeredColumn, gap: spacing.md, padding: spacing.md },
  footer: { paddingHorizontal: spacing.md, paddingVertical: 12 },
  head: { gap: 8 },
  title: { ...typography.subtitle, color: colors.text },
  hint: { ...typography.caption, color: colors.textMuted },
  total: { ...typography.body, fontWeight: '700', color: colors.text },
  follow: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
  followLabel: { ...typography.caption, textDecorationLine: 'underline', color: colors.danger },
});
