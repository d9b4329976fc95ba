import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { getErrorMessage, getErrorStatus } from '../../../core/http/errors';
import { useKeyedState } from '../../../core/useKeyedState';
import { useStableCallback } from '../../../core/useStableCallback';
import { Button, EmptyNote, FailureLine, Text, theme } from '../../../ui';
import { LongList } from '../../../ui/lists';
import type { AttendanceStatus } from '../records';
import { type RosterEdit, useRosterEdits } from '../useRosterEdits';
import { ExcuseReasonModal } from './ExcuseReasonModal';

interface RowOfStudent {
  studentId: string;
  excuseReason?: string | null;
}

type SentRecord = RosterEdit & { studentId: string };

/**
 * The unsaved statuses of a roster, and the dialog for the reason of an excuse. `owner` is the id of the lesson or
 * section, with the date.
 */
export function useRoster<Row extends RowOfStudent>(
  owner: string,
  rows: readonly Row[],
  write: (records: SentRecord[]) => Promise<unknown>,
) {
  const held = useRosterEdits(owner, rows, (edits) =>
    write([...edits].map(([studentId, edit]) => ({ studentId, ...edit, note: edit.note?.trim() || undefined }))),
  );
  // The row is kept after closing, because the dialog shows it until it has faded out.
  const [excuse, setExcuse] = useKeyedState<{ row?: Row; reason?: string | null; isOpen: boolean }>(owner, {
    isOpen: false,
  });
  const editExcuse = useStableCallback((row: Row) => {
    // As it was at the opening: a save that ends meanwhile must not replace what is being written.
    const reason = held.edits.get(row.studentId)?.excuseReason ?? row.excuseReason;
    setExcuse({ row, reason, isOpen: true });
  });

  const give = ({ studentId }: Row, status: AttendanceStatus, excuseReason?: string) => {
    const note = (held.edits.get(studentId) ?? held.sent.get(studentId))?.note;
    held.set(studentId, { status, excuseReason, note });
  };
  return {
    ...held,
    excuse,
    editExcuse,
    closeExcuse: () => setExcuse({ ...excuse, isOpen: false }),
    saveExcuse: (row: Row, reason: string) => give(row, 'EXCUSED', reason),
    /** An excuse opens the dialog first, because it needs a reason. */
    changeStatus: useStableCallback((row: Row, status: AttendanceStatus) =>
      status === 'EXCUSED' ? editExcuse(row) : give(row, status),
    ),
  };
}

type RosterState<Row extends RowOfStudent> = ReturnType<typeof useRoster<Row>>;

type Props<Row extends RowOfStudent> = Omit<ComponentProps<typeof LongList<Row>>, 'keyOf'> & {
  roster: RosterState<Row>;
  nameOf: (row: Row) => string;
};

export function Roster<Row extends RowOfStudent>({ roster, nameOf, ...list }: Props<Row>) {
  const { excuse, closeExcuse, saveExcuse } = roster;
  const { row, reason, isOpen } = excuse;
  return (
    <>
      <LongList
        keyOf={({ studentId }) => studentId}
        gap={12}
        pageful={4}
        empty={<EmptyNote text="لا يوجد طلاب نشطون بهذه الشعبة." />}
        {...list}
      />
      <ExcuseReasonModal
        visible={isOpen}
        studentName={row && nameOf(row)}
        initialReason={reason}
        onCancel={closeExcuse}
        onSave={(written) => {
          if (row) saveExcuse(row, written);
          closeExcuse();
        }}
      />
    </>
  );
}

interface SaveProps {
  roster: Pick<RosterState<RowOfStudent>, 'edits' | 'failure' | 'isSaving' | 'save'>;
  label: string;
  hint: string;
  /** Error messages by HTTP status. */
  refusals: Record<number, string>;
  testID: string;
}

export function SaveRoster({ roster: { edits, failure, isSaving, save }, label, hint, refusals, testID }: SaveProps) {
  return (
    <>
      <FailureLine text={failure ? (refusals[getErrorStatus(failure) ?? 0] ?? getErrorMessage(failure)) : null} />
      <Button
        label={isSaving ? '...جارٍ الحفظ' : `${label} (${edits.size})`}
        disabled={edits.size === 0 || isSaving}
        onPress={() => void save()}
        testID={testID}
      />
      <Text style={[styles.hint, { color: theme().ink2 }]}>{hint}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  hint: { fontSize: 12.5, textAlign: 'center' },
});
