import type { ReactElement } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { getErrorMessage } from '../../../../core/http/errors';
import { SectionHeader, Text, theme } from '../../../../ui';
import { LongList } from '../../../../ui/lists';
import type { StudentRow } from '../../../students/records';
import { RowDivider } from '../RowDivider';
import { StudentLine } from '../students/StudentLine';

interface Props {
  header: ReactElement;
  /** The search field and the grade filter above the candidates. */
  search: ReactElement;
  /** Undefined until the students of the section are loaded. */
  roster: StudentRow[] | undefined;
  candidates: StudentRow[];
  inPlaceOfLists: ReactElement | undefined;
  loading: boolean;
  /** Shown in place of missing candidates. */
  error: Error | null;
  picked: string[];
  hasRoom: boolean;
  onPick: (student: StudentRow) => void;
}

/** The students of a section, followed by those who can be assigned to it. */
export function RosterAndCandidates(props: Props) {
  const { roster = [], candidates, loading, error, picked, hasRoom, onPick } = props;
  const { height } = useWindowDimensions();
  const lines = [
    ...group({
      key: 'roster',
      heading: <SectionHeader title={`طلاب الشعبة (${roster.length})`} />,
      students: roster,
      emptyText: 'لا طلاب في هذه الشعبة بعد.',
      render: (student) => <StudentLine student={student} detail={`\u200f${student.academicNumber ?? ''}`} />,
    }),
    ...group({
      key: 'candidates',
      heading: (
        <>
          <SectionHeader title={`متاحون للإضافة (${candidates.length})`} />
          {props.search}
        </>
      ),
      students: candidates,
      emptyText: loading ? '…جارٍ التحميل' : error ? getErrorMessage(error) : 'لا طلاب متاحون.',
      // A shorter page would scroll back, and the search field would jump at each letter.
      emptyHeight: loading ? height : undefined,
      render: (student) => {
        const checked = picked.includes(student.id);
        return (
          <StudentLine
            testID={`assign-student-${student.id}`}
            student={student}
            detail={originOf(student)}
            checked={checked}
            dim={!checked && !hasRoom}
            onPress={onPick}
          />
        );
      },
    }),
  ];
  return (
    <LongList
      data={props.inPlaceOfLists ? [] : lines}
      keyOf={({ key }) => key}
      renderItem={({ content }) => content}
      header={props.header}
      empty={props.inPlaceOfLists}
    />
  );
}

interface Group {
  key: string;
  heading: ReactElement;
  students: StudentRow[];
  emptyText: string;
  emptyHeight?: number;
  render: (student: StudentRow) => ReactElement;
}

function group({ key, heading, students, emptyText, emptyHeight, render }: Group) {
  const lines = students.map((student, index) => ({
    key: `${key} ${student.id}`,
    content: (
      <>
        {index > 0 && <RowDivider />}
        {render(student)}
      </>
    ),
  }));
  const none = <Text style={[styles.empty, { minHeight: emptyHeight, color: theme().ink3 }]}>{emptyText}</Text>;
  return [
    { key, content: <View style={[styles.heading, key === 'candidates' && styles.lower]}>{heading}</View> },
    ...(lines.length > 0 ? lines : [{ key: `${key} none`, content: none }]),
  ];
}

/** Begins with a right-to-left mark, or a line that starts with a number would be laid out from left to right. */
const originOf = ({ academicNumber, grade, section }: StudentRow) =>
  `\u200f${[academicNumber, grade?.name, section?.name ?? 'بدون شعبة'].filter(Boolean).join(' · ')}`;

const styles = StyleSheet.create({
  heading: { gap: 12, paddingBottom: 10 },
  lower: { paddingTop: 16 },
  empty: { fontSize: 13 },
});
