/*
 * Shows one student the documents meant for them. Without a student ID the body is the same
 * message that an empty list shows. With one, `Documents` loads the list and opens a pressed
 * document through `run`, which provides the busy state of each row and one failure text. The
 * cards get no `action` here, so they show a chevron.
 */
import { StyleSheet, View } from 'react-native';

import { FailureLine, tagColors } from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { LongList } from '../../../ui/lists';
import { StateView } from '../../../ui/student';
import { useShownStudent } from '../../students/familyQueries';
import { StudentHero } from '../../students/StudentHero';
import { useResolvedStudentId } from '../../students/studentScope';
import { useStudentDocuments } from '../documentQueries';
import { readableSize } from '../fileSize';
import { openDocumentFile } from '../opening';
import { DocumentCard } from '../parts/DocumentCard';
import { useRowActions } from '../useRowActions';

const HELP = helpOf(
  'تعرض الأوراق التي رفعها المعهد لك: تعليمات، جداول، نشرات واستمارات.',
  'اضغط أي ورقة لفتحها — تُفتح بعارض PDF على جهازك.',
);

/** The documents that one student can see. */
export function MyDocumentsScreen() {
  // May be missing. `useShownStudent` is called even then, because hooks must run in the same
  // order at every render, so the check comes only where the body is chosen.
  const studentId = useResolvedStudentId();
  return (
    <View style={styles.page}>
      <StudentHero title="أوراقي" student={useShownStudent(studentId).data} info={HELP} />
      {/* The key resets the state for another child, including errors. */}
      {studentId ? <Documents key={studentId} studentId={studentId} /> : <NoDocuments />}
    </View>
  );
}

const NoDocuments = () => <StateView title="لا توجد أوراق بعد" message="ما إن يرفع المعهد ورقة تخصّك حتى تظهر هنا." />;

/**
 * Separate from the screen so that its query hook is called only with a known ID. The cards show
 * the file size where the archivist's list shows the uploader: 524288 bytes read as "512 ك.ب".
 */
function Documents({ studentId }: { studentId: string }) {
  const documents = useStudentDocuments(studentId);
  const { isBusy, failure, run } = useRowActions();
  return (
    <LongList
      query={documents}
      data={documents.data ?? []}
      keyOf={({ id }) => id}
      gap={10}
      header={failure ? <FailureBox text={failure} /> : undefined}
      empty={<NoDocuments />}
      failureTitle="تعذّر تحميل الأوراق"
      renderItem={(document) => (
        <DocumentCard
          document={document}
          busy={isBusy(document.id)}
          about={document.description}
          detail={readableSize(document.fileAsset.sizeBytes)}
          onOpen={() => void run(document.id, () => openDocumentFile(document.id, document.title))}
        />
      )}
    />
  );
}

/**
 * Rendered only when there is a failure; otherwise the header is undefined and no empty tinted box
 * stands above the list.
 */
const FailureBox = ({ text }: { text: string }) => (
  <View style={[styles.failure, { backgroundColor: tagColors('bad').bg }]}>
    <FailureLine text={text} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  failure: { padding: 12, borderRadius: 12 },
});
