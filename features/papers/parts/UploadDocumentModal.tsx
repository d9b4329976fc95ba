/*
 * Shows the form for a new document in a bottom sheet. `useNewDocument` holds the file, texts and
 * audience and does the sending, while the component adds the search text and the queries for
 * grades, sections and students. The form fields are the header of a long list whose rows are the
 * students, and the rows are filled only when individual students are to be picked. The grade and
 * section of the audience narrow that list as well as describing who sees the document.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import {
  BottomSheet,
  DButton,
  FailureLine,
  FilterTray,
  Row,
  SelectionCheckbox,
  Text,
  TextField,
  theme,
} from '../../../ui';
import { Loaded, LongList } from '../../../ui/lists';
import { useGrades, useSectionsOfYear, useStudentsOfYear } from '../../academic/queries';
import { placeOf } from '../../students/rules';
import { summaryLine, toggleStudent } from '../audience';
import { MOST_RECIPIENTS } from '../records';
import { useNewDocument } from '../useNewDocument';
import { AudienceFields } from './AudienceFields';
import { FileArea } from './FileArea';

interface Props {
  open: boolean;
  onClose: () => void;
}

/** Uploads a PDF for the chosen students. Remounted for each opening, which resets the form. */
export function UploadDocumentModal({ open, onClose }: Props) {
  // `onClose` runs only after a successful upload. A failed one leaves the sheet open with the
  // file, texts and picks in place, and its message appears above the button.
  const form = useNewDocument(onClose);
  const { audience, setAudience } = form;
  const { scope, gradeId, sectionId, studentIds } = audience;
  const [search, setSearch] = useState('');
  const picksStudents = scope === 'STUDENTS';

  // Always the active year, even if an administrator is browsing another one: students only see documents of the active
  // year.
  const grades = useGrades();
  const sections = useSectionsOfYear();
  // Loads only while the sheet is open and students are to be picked. Trimming keeps a space at
  // either end of the search from counting as a different filter.
  const students = useStudentsOfYear({ gradeId, sectionId, search: search.trim() }, { enabled: open && picksStudents });

  const grade = grades.data?.find(({ id }) => id === gradeId);
  // Undefined until a section is chosen and its record is loaded, and the summary then gets no
  // section name. Otherwise grade "Five" and section "A" give "Five A", or just "A" while the
  // grade's record is missing.
  const section = sections.data?.find(({ id }) => id === sectionId);
  // The updater works on the latest audience, so quick presses in a row build on one another
  // instead of overwriting each other. The picks are kept in the audience and not in the list, so
  // they survive a new search, grade or section.
  const toggle = (id: string) =>
    setAudience((chosen) => ({ ...chosen, studentIds: toggleStudent(chosen.studentIds, id) }));

  return (
    <BottomSheet
      visible={open}
      onClose={onClose}
      title="رفع ورقة"
      testID="upload-document-sheet"
      tall
      holdsList
      footer={
        <View style={styles.foot}>
          <Text aria-live="polite" style={[styles.summary, { color: theme().primaryText }]}>
            {summaryLine(audience, section && `${grade?.name ?? ''} ${section.name}`.trim())}
          </Text>
          <FailureLine text={form.failure} />
          <DButton
            label="رفع"
            icon="upload"
            block
            disabled={!form.isComplete}
            loading={form.sending}
            onPress={() => void form.send()}
            testID="upload-document-send"
          />
        </View>
      }
    >
      <LongList
        inSheet
        data={(picksStudents && students.data) || []}
        keyOf={({ id }) => id}
        renderItem={(student) => {
          const { id, fullName } = student;
          // Compared by ID with the form's picks, so a student who reappears after another search
          // is still shown as checked.
          const checked = studentIds.includes(id);
          return (
            <Row
              testID={`document-student-${id}`}
              leading={<SelectionCheckbox checked={checked} />}
              title={fullName}
              subtitle={placeOf(student)}
              checked={checked}
              onPress={() => toggle(id)}
              style={styles.student}
            />
          );
        }}
        header={
          <>
            <FileArea file={form.file} onPress={() => void form.pick()} />
            <TextField
              placeholder="عنوان الورقة"
              value={form.title}
              onChangeText={form.setTitle}
              testID="document-title"
            />
            <TextField
              placeholder="شرح مختصر (اختياري)"
              value={form.description}
              onChangeText={form.setDescription}
              testID="document-description"
            />
            <AudienceFields audience={audience} onChange={setAudience} grades={grades} sections={sections} />
            {picksStudents && (
              <>
                <FilterTray
                  search={{
                    value: search,
                    onChange: setSearch,
                    placeholder: 'ابحث باسم الطالب أو رقمه الأكاديمي…',
                    testID: 'document-student-search',
                  }}
                />
                <Text style={[styles.count, { color: theme().ink2 }]}>{countLine(studentIds.length)}</Text>
                <Loaded query={students}>
                  {({ length }) =>
                    length === 0 && <Text style={[styles.count, { color: theme().ink3 }]}>لا طلاب يطابقون البحث.</Text>
                  }
                </Loaded>
              </>
            )}
          </>
        }
      />
    </BottomSheet>
  );
}

/**
 * With 0 picks the line explains that picks add up across grades and searches. 12 picks give "12
 * طالباً", and exactly 200, the value of `MOST_RECIPIENTS`, adds the note that the limit is
 * reached.
 */
const countLine = (count: number) =>
  count === 0
    ? 'الاختيار يتراكم عبر الصفوف والبحث'
    : `${count} طالباً${count === MOST_RECIPIENTS ? ' (الحدّ الأقصى)' : ''}`;

const styles = StyleSheet.create({
  foot: { gap: 8 },
  summary: { fontSize: 13, fontWeight: '600', textAlign: 'center' },
  count: { fontSize: 13 },
  student: { paddingHorizontal: 8, borderRadius: 10 },
});
