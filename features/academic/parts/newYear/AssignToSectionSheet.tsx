/*
 * A bottom sheet in which students are searched, narrowed by grade, ticked and then assigned
 * together to one section. The search goes into the query, whereas the grade only filters what the
 * query returned. Picks are kept apart from both, so a student stays picked after a new search or
 * filter hides the line. Submitting closes the sheet if everyone was moved and keeps it open with
 * a report if some were missed.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { getErrorMessage } from '../../../../core/http/errors';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { usePlace } from '../../../../core/usePlace';
import { useStableCallback } from '../../../../core/useStableCallback';
import { BottomSheet, DButton, FilterTray, Text, theme } from '../../../../ui';
import { Loaded, LongList } from '../../../../ui/lists';
import { useStudentsOfYear } from '../../queries';
import type { StudentRow } from '../../../students/records';
import { placeOf } from '../../../students/rules';
import { useStudentPicks } from '../../studentPicks';
import { RowDivider } from '../RowDivider';
import { GradeFilter } from '../students/GradeFilter';
import { StudentLine } from '../students/StudentLine';
import type { NewSection } from './useNewYear';

interface Props {
  visible: boolean;
  onClose: () => void;
  section: NewSection;
}

/** Assigns students of the current year to one section. Each opening needs a new `key`, which resets the state. */
export function AssignToSectionSheet({ visible, onClose, section }: Props) {
  const [search, setSearch] = useState('');
  const [gradeId, setGradeId] = useState<string>();
  // No year is named in the query: these are the students of the current year, not of the one
  // being set up. Trimming keeps a trailing space from counting as a different search.
  const students = useStudentsOfYear({ search: search.trim() });
  const { picked, toggle, assignPicked } = useStudentPicks('stop');

  // One handler serves all lines: `StudentLine` passes back its student, and the id is taken from
  // that, so no line needs a closure of its own.
  const pick = useStableCallback(({ id }: StudentRow) => toggle(id));

  const rememberPlace = usePlace();
  const [submit, sending] = useOneAtATime(async () => {
    // Taken before the await, because the user may have moved elsewhere by the time the assignment
    // ends.
    const place = rememberPlace();
    const { moved, missed, error } = await assignPicked(section.id);
    // With 5 picked and 2 missed, the report says that 3 of 5 were assigned and adds the reason.
    // Returning here leaves the sheet open.
    if (missed.length > 0)
      return place.report(
        'تعذّر إسناد بعض الطلاب',
        `أُسند ${moved.length} من ${picked.length}.\n\n${getErrorMessage(error)}`,
      );
    // Someone still here sees the sheet close, which is sign enough. Someone who has left gets a
    // message instead.
    if (place.isLeft()) place.tell('تمّت الإضافة');
    onClose();
  });

  // `GradeFilter` gets this whole result and not the list already narrowed by grade, so choosing
  // one grade doesn't take the others out of its sight.
  const found = students.data ?? [];
  const note = (text: string) => <Text style={[styles.note, { color: theme().ink3 }]}>{text}</Text>;
  // The button counts all picks, including those the search or the grade now hides, and submits
  // them all. The text for an empty list goes through `Loaded`, so that a query still under way
  // isn't taken for one that found nobody.
  return (
    <BottomSheet
      visible={visible}
      onClose={onClose}
      testID="wizard-assign-sheet"
      title={`طلاب ${section.label}`}
      holdsList
      footer={
        <DButton
          testID="wizard-assign-submit"
          label={picked.length > 0 ? `إسناد ${picked.length} طالباً` : 'اختر الطلاب'}
          icon="userPlus"
          block
          disabled={picked.length === 0}
          loading={sending}
          onPress={submit}
        />
      }
    >
      <FilterTray
        search={{
          value: search,
          onChange: setSearch,
          placeholder: 'ابحث بالاسم أو الرقم…',
          testID: 'wizard-assign-search',
        }}
      />
      <GradeFilter students={found} gradeId={gradeId} onChange={setGradeId} />
      <LongList
        data={found.filter((student) => !gradeId || student.gradeId === gradeId)}
        keyOf={({ id }) => id}
        renderItem={(student, index) => (
          <>
            {index > 0 && <RowDivider />}
            <StudentLine
              testID={`wizard-assign-student-${student.id}`}
              student={student}
              detail={placeOf(student)}
              checked={picked.includes(student.id)}
              onPress={pick}
            />
          </>
        )}
        empty={
          <Loaded query={students} waiting={note('...جارٍ تحميل الطلاب')}>
            {() => note('لا طلاب في السنة الجارية يطابقون البحث.')}
          </Loaded>
        }
        inSheet="steady"
      />
    </BottomSheet>
  );
}

/**
 * Shared by the waiting text and the text for no results, both made by `note`.
 */
const styles = StyleSheet.create({ note: { fontSize: 13 } });
