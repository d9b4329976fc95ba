/*
 * Lists the uploaded documents, each with a way to open and delete it, and offers the sheet for a
 * new upload. Opening and deleting both go through `run` of the same `useRowActions`, under the
 * document's ID, so they share the busy state of a row and the one failure line above the list.
 * Deleting asks for confirmation first.
 */
import { StyleSheet, View } from 'react-native';

import { DButton, EmptyNote, FailureLine, IconButton, ScreenHero, showAppAlert, Text, theme } from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { LongList } from '../../../ui/lists';
import { useSheet } from '../../../ui/overlays';
import { audienceLine } from '../audience';
import { useDeleteDocument, useDocuments } from '../documentQueries';
import type { StudentDocument } from '../records';
import { openDocumentFile } from '../opening';
import { DocumentCard } from '../parts/DocumentCard';
import { UploadDocumentModal } from '../parts/UploadDocumentModal';
import { useRowActions } from '../useRowActions';

const HELP = helpOf(
  'ارفع ملفات PDF عامّة (تعليمات، جداول، نشرات) واختر من يراها: كل المعهد، شعبة واحدة، أو طلاب محدّدين. تظهر للطالب فوراً في تبويب «أوراقي» — لا خطوة نشر.',
);

/** The documents that the archivist has shared with students. */
export function DocumentsScreen() {
  const documents = useDocuments();
  const { mutateAsync: remove } = useDeleteDocument();
  // `isBusy` must be asked with the same ID that `run` was given. A row that is being opened or
  // deleted then ignores presses on its card and disables its delete button, while the other rows
  // are judged by their own IDs.
  const { isBusy, failure, run } = useRowActions();
  const sheet = useSheet<void>();

  // Nothing is deleted until the second button is pressed; the cancel button has no handler. The
  // message names the title and the audience, so the archivist sees who will lose the document.
  const confirmDelete = (document: StudentDocument) => {
    const { id, title } = document;
    showAppAlert('حذف الورقة؟', `«${title}» — ${audienceLine(document)}. لن تظهر لهم بعد الحذف.`, [
      { text: 'إلغاء', style: 'cancel' },
      { text: 'حذف', style: 'destructive', onPress: () => void run(id, () => remove(id)) },
    ]);
  };

  // `sheet.opening` is the modal's key: when it changes, React discards the old modal and mounts a
  // new one. With a constant key, the file, title and picked students of one upload would still be
  // there at the next.
  return (
    <View style={styles.page}>
      <ScreenHero title="الأوراق" showLogo={false} info={HELP} />
      <LongList
        query={documents}
        data={documents.data ?? []}
        keyOf={({ id }) => id}
        gap={10}
        header={
          <>
            <DButton label="رفع ورقة" icon="upload" block onPress={sheet.open} testID="upload-document" />
            <FailureLine text={failure} />
          </>
        }
        empty={<EmptyNote icon="file" text="لا أوراق مرفوعة في السنة الجارية." />}
        failureTitle="تعذّر تحميل الأوراق"
        renderItem={(document) => (
          <DocumentCard
            document={document}
            busy={isBusy(document.id)}
            about={<Audience document={document} />}
            detail={document.uploadedBy.fullName}
            onOpen={() => void run(document.id, () => openDocumentFile(document.id, document.title))}
            action={
              <IconButton
                icon="trash"
                color={theme().danger}
                accessibilityLabel={`حذف ${document.title}`}
                disabled={isBusy(document.id)}
                onPress={() => confirmDelete(document)}
              />
            }
          />
        )}
      />
      <UploadDocumentModal key={sheet.opening} open={sheet.visible} onClose={sheet.onClose} />
    </View>
  );
}

/**
 * Fills the card's `about`, where the student's own screen shows the description instead.
 */
const Audience = ({ document }: { document: StudentDocument }) => (
  <Text style={[styles.audience, { color: theme().primaryText }]}>{audienceLine(document)}</Text>
);

const styles = StyleSheet.create({ page: { flex: 1 }, audience: { fontSize: 12.5, fontWeight: '600' } });
