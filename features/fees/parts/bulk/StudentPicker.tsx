/*
 * Lets the user pick students for a bulk fee assignment through a control that shows the picks and
 * a sheet that lists the students found. The parent owns the picks and the search text; only the
 * open state of the sheet lives here. Opening the sheet enables the query, its rows become
 * choices, and both the sheet and the control report through the same onToggle.
 */
import { useState } from 'react';

import { Text, theme, typography } from '../../../../ui';
import { useStudentsOfYear } from '../../../academic/queries';
import { distinctNames } from '../../../students/rules';
import { MOST_PICKED, type Picks } from '../../bulkAssign';
import { PickControl, PickSheet, SheetNote } from './PickSheet';

interface Props {
  /** Filters the list. Picked students stay picked. */
  gradeId?: string;
  picked: Picks;
  onToggle: (id: string, name: string) => void;
  search: string;
  onSearch: (text: string) => void;
}

/** Searches the students of the active school year, to which the plans belong. */
export function StudentPicker({ gradeId, picked, onToggle, search, onSearch }: Props) {
  const [isOpen, setOpen] = useState(false);
  // The query is enabled only while the sheet is open. Trimming applies to the query alone, so the
  // field keeps a space typed between two words.
  const students = useStudentsOfYear({ gradeId, search: search.trim() }, { enabled: isOpen });
  const nameOf = distinctNames(students.data ?? []);
  const choices = (students.data ?? []).map((student) => ({ id: student.id, name: nameOf(student) }));
  // A failure wins over everything else. Without one, missing data means the list is still
  // loading, and loaded data means that nothing matched.
  const empty = () => {
    if (students.error) return <SheetNote isFailure text="تعذّر تحميل الطلاب." />;
    return <SheetNote text={students.data ? 'لا طلاب مطابقون' : '...جارٍ التحميل'} />;
  };
  const count = picked.size;
  // This only reports that the limit is reached; nothing here refuses a further pick.
  const note = `${count} طالب مختار${count >= MOST_PICKED ? ' (الحدّ الأقصى)' : ''}`;
  return (
    <>
      <PickControl
        label="الطلاب"
        text={count > 0 ? `${count} طالب مختار — اضغط للتعديل` : 'اختر الطلاب…'}
        picked={picked}
        onOpen={() => setOpen(true)}
        onRemove={onToggle}
        testID="bulk-students"
      />
      <Text style={[typography.caption, { color: theme().ink2 }]}>
        {count > 0
          ? note
          : 'افتح القائمة وابحث ثم اضغط الطلاب لاختيارهم — البحث والصفّ يضيّقان القائمة ولا يمسّان من اخترتهم.'}
      </Text>
      <PickSheet
        title="الطلاب"
        visible={isOpen}
        onClose={() => setOpen(false)}
        search={search}
        onSearch={onSearch}
        searchPlaceholder="ابحث عن طالب بالاسم…"
        beginsWithSearch
        choices={choices}
        empty={empty()}
        picked={picked}
        onToggle={onToggle}
        testID="bulk-students"
      />
    </>
  );
}
