/*
 * Lets a user approve a requested change by typing the id of the mark and, optionally, that of the
 * request. The form hands both to one mutation, whose state decides what is shown: an error stays
 * on the form, and a result replaces the form with a confirmation. When an earlier approval of the
 * same mark ended without a known result, a second one without a request id has to be confirmed
 * first.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { getErrorMessage } from '../../../core/http/errors';
import { strings } from '../../../core/text/strings';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { Button, font, ltr, Screen, SectionCard, showAppAlert, Text, theme } from '../../../ui';
import { FormScreen, TextField } from '../../../ui/formkit';
import type { ApprovedMark } from '../records';
import { useApproveGradeEdit } from '../queries';

/**
 * Approves a change of a mark that a teacher has requested. The server has no list of requests, so the teacher has to
 * tell the id.
 */
export function ApproveGradeEditScreen() {
  const [gradeId, setGradeId] = useState('');
  const [requestId, setRequestId] = useState('');
  const approve = useApproveGradeEdit();

  // A blank request id sends no body at all. The rejection is swallowed here because the form
  // shows `approve.error`.
  const [submit, isSubmitting] = useOneAtATime(async () => {
    const editRequestId = requestId.trim();
    const body = editRequestId ? { editRequestId } : undefined;
    await approve.mutateAsync({ gradeId: gradeId.trim(), body }).catch(() => {});
  });
  // The ids are compared trimmed, as they were sent, so a stray space can't hide an earlier
  // approval. A typed request id skips the question, since it names the request to apply.
  const askOrSubmit = () => {
    // Without an id the server takes the latest pending request. If that was approved already, an older one would
    // replace its mark.
    const mayBeApproved = approve.allInDoubt.some((sent) => sent.gradeId === gradeId.trim()) && requestId.trim() === '';
    if (!mayBeApproved) return void submit();
    showAppAlert(
      'الموافقة من جديد؟',
      'لم تصل نتيجة الموافقة السابقة، وقد تكون طُبّقت. عندئذٍ تطبّق الموافقة من جديد طلباً أقدم إن وُجد. راجع علامة الطالب أولاً.',
      [
        { text: strings.common.cancel, style: 'cancel' },
        { text: 'موافقة', onPress: () => void submit() },
      ],
    );
  };
  // Clearing the fields isn't enough: the confirmation stays for as long as `approve.data` is set,
  // so the mutation has to be reset too.
  const startOver = () => {
    setGradeId('');
    setRequestId('');
    approve.reset();
  };

  if (approve.data) return <Approved mark={approve.data} onNext={startOver} />;
  return (
    <FormScreen
      onSubmit={askOrSubmit}
      submitLabel="موافقة وتطبيق العلامة"
      isSubmitting={isSubmitting}
      disabled={gradeId.trim() === ''}
      error={approve.error && getErrorMessage(approve.error)}
    >
      <TextField
        label="معرّف العلامة (gradeId)"
        value={gradeId}
        onChangeText={setGradeId}
        placeholder="uuid"
        autoCapitalize="none"
        testID="approve-mark"
      />
      <TextField
        label="معرّف طلب التعديل (اختياري)"
        value={requestId}
        onChangeText={setRequestId}
        placeholder="uuid"
        autoCapitalize="none"
        hint="اتركه فارغاً لأخذ آخر طلب معلّق تلقائياً — املأه فقط لو يوجد أكثر من طلب معلّق لنفس العلامة"
        testID="approve-request"
      />
    </FormScreen>
  );
}

/**
 * Shows the id and score that the approval returned, not what was typed.
 */
function Approved({ mark: { id, score }, onNext }: { mark: ApprovedMark; onNext: () => void }) {
  const { success, ink, ink3 } = theme();
  return (
    <Screen scroll edges={['left', 'right', 'bottom']} style={styles.page}>
      <SectionCard outline={success} style={styles.card}>
        <Text role="status" style={[styles.title, font(700), { color: success }]}>
          تمت الموافقة وتطبيق العلامة
        </Text>
        <Text style={{ color: ink }}>{`العلامة الحالية: ${score}`}</Text>
        <Text style={[styles.id, { color: ink3 }]}>{`معرّف العلامة: ${ltr(id)}`}</Text>
      </SectionCard>
      <Button label="موافقة على طلب آخر" onPress={onNext} testID="approve-next" />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16 },
  card: { gap: 8 },
  title: { fontSize: 16 },
  id: { fontSize: 12 },
});
