/*
 * Offers two buttons for an open assessment, edit and delete, and swaps them for a form while it
 * is being edited. Deletion goes through a confirmation that names what is lost. The form starts
 * from the current values, checks them on each render and closes itself after a successful update,
 * while onDeleted tells the parent that the assessment is gone.
 */
import { StyleSheet, View } from 'react-native';

import { dayOf } from '../../../core/dates';
import { useAttempt } from '../../../core/useAttempt';
import { DButton, FailureLine, theme } from '../../../ui';
import { TextField, useStored } from '../../../ui/formkit';
import { confirmDeletion, useSheet } from '../../../ui/overlays';
import { DateField } from '../../../ui/pickers/DateRangeField';
import { readScore } from '../rules';
import { useCurrentAssessment, useDeleteAssessment, useUpdateAssessment } from '../queries';

interface Props {
  assessmentId: string;
  title: string;
  date: string;
  maxScore: number;
  typeName: string;
  isRating: boolean;
  /** The number of marks that are saved. */
  enteredCount: number;
  onDeleted: () => void;
}

/** Changes an assessment, or deletes it with its marks. */
export function AssessmentActions(props: Props) {
  const { assessmentId, title, typeName, enteredCount, onDeleted } = props;
  const { visible: isEditing, open: edit, onClose } = useSheet<void>();
  const { mutateAsync: remove, isPending: isDeleting } = useDeleteAssessment(onDeleted);

  // The sentence about lost marks is added only if there are some: with 12 saved marks the message
  // names 12, with 0 it just says that the deletion is final.
  const confirm = () => {
    const lost = `\nستُحذف معه ${enteredCount} علامة/تقدير مُدخلة، ويخرج من معدّلات الطلاب.`;
    const message = `${typeName} — لا يمكن التراجع عن الحذف.${enteredCount > 0 ? lost : ''}`;
    confirmDeletion(`حذف «${title}»؟`, message, () => remove(assessmentId));
  };

  // The form takes the place of both buttons, so a deletion can't be started while it is open.
  if (isEditing) return <EditForm {...props} onClose={onClose} />;
  return (
    <View style={styles.row}>
      <DButton
        small
        icon="edit"
        variant="ghost"
        label="تعديل"
        aria-label="تعديل التقييم"
        onPress={edit}
        style={styles.half}
        testID="assessment-edit"
      />
      <DButton
        small
        icon="trash"
        variant="ghost"
        label={isDeleting ? '...جارٍ الحذف' : 'حذف'}
        aria-label="حذف التقييم"
        textColor={theme().danger}
        disabled={isDeleting}
        onPress={confirm}
        style={styles.half}
        testID="assessment-delete"
      />
    </View>
  );
}

function EditForm({ assessmentId, isRating, onClose, ...opened }: Props & { onClose: () => void }) {
  // The hook expects the id as `id`, so it is taken out of the props and passed under that name,
  // with the remaining props as the values known so far.
  const before = useCurrentAssessment({ id: assessmentId, ...opened });
  const [title, setTitle] = useStored(before.title);
  const [maxText, setMaxText] = useStored(String(before.maxScore));
  const [date, setDate] = useStored(dayOf(before.date));
  const { mutateAsync: update } = useUpdateAssessment();
  const maxScore = readScore(maxText);
  // Text that isn't a number gives NaN, and NaN > 0 is false, so it blocks saving just like a
  // maximum of 0. A rating skips this check because its form has no field for the maximum.
  const isReady = title.trim() !== '' && !!date && (isRating || maxScore > 0);

  const [save, isSaving, failure] = useAttempt(async () => {
    // The button is already disabled without a date. This check narrows the type for the body.
    if (!date) return;
    const body = { title: title.trim(), date, ...(isRating ? {} : { maxScore }) };
    await update({ id: assessmentId, body });
    // A rejected update never gets here, so the form stays open and the failure is shown in it.
    onClose();
  });

  return (
    <View style={styles.form}>
      <TextField label="العنوان" value={title} onChangeText={setTitle} testID="edit-title" />
      {!isRating && (
        <TextField
          label="العلامة العظمى"
          value={maxText}
          onChangeText={setMaxText}
          keyboardType="numeric"
          hint="لا تقلّ عن أعلى علامة مُدخلة"
          testID="edit-max"
        />
      )}
      <DateField label="التاريخ" value={date} onChange={setDate} testID="edit-date" />
      <FailureLine text={failure} />
      <DButton
        block
        label="حفظ التعديل"
        loading={isSaving}
        disabled={!isReady}
        onPress={() => void save()}
        testID="edit-save"
      />
      <DButton block variant="ghost" label="إلغاء" onPress={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  half: { flex: 1 },
  form: { gap: 12 },
});
