import { memo, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatTime12, type YmdDate } from '../../../core/dates';
import { getErrorMessage, getErrorStatus } from '../../../core/http/errors';
import { ltr } from '../../../core/text/arabic';
import { useHomeTime } from '../../../core/useHomeTime';
import { useStateWithin } from '../../../core/useStateWithin';
import { useSteadyCallback } from '../../../core/useSteadyCallback';
import { Button, EmptyNote, FailureLine, font, Notice, SectionCard, Text, theme } from '../../../ui';
import { LongList } from '../../../ui/lists';
import { useConfirmDailyAttendance, useDailyAttendanceRoster } from '../queries';
import type { AttendanceStatus, DailyRosterRow } from '../records';
import { countStatuses } from '../rules';
import { type RosterEdits, useRosterEdits } from '../useRosterEdits';
import { ExcuseReasonModal } from './ExcuseReasonModal';
import { RosterRow } from './RosterRow';
import { StatusRing } from './StatusRing';
import { useExcuseDialog } from './useExcuseDialog';

interface Props {
  section: { id: string; name: string };
  date: YmdDate;
  /** Chooses the section and the date, above the rows. */
  picker: ReactElement;
}

export function DayRoster({ section, date, picker }: Props) {
  const sectionId = section.id;
  const owner = `${sectionId} ${date}`;
  const query = useDailyAttendanceRoster({ sectionId, date });
  // Students go on coming while the phone lies aside, and nobody may be marked absent by what the gate said before.
  useHomeTime([query]);
  const confirm = useConfirmDailyAttendance();
  const rows = query.data ?? [];
  const roster = useRosterEdits(owner, rows, (edits) =>
    confirm.mutateAsync({ sectionId, date, records: recordsOf(edits) }),
  );
  const { edits, sent } = roster;
  const excuse = useExcuseDialog<DailyRosterRow>(owner);
  const [refusal, setRefusal] = useStateWithin<{ studentId: string; text: string } | null>(owner, null);

  const noteOf = ({ studentId }: DailyRosterRow) => (edits.get(studentId) ?? sent.get(studentId))?.note;
  const setStatus = (row: DailyRosterRow, status: AttendanceStatus, excuseReason?: string) =>
    roster.set(row.studentId, { status, excuseReason, note: noteOf(row) });

  const changeStatus = useSteadyCallback((row: DailyRosterRow, status: AttendanceStatus) => {
    if (status === 'ABSENT' && row.dayState === 'NOT_STARTED') {
      const start = row.shiftStartTime ? ` (${formatTime12(row.shiftStartTime)})` : '';
      setRefusal({
        studentId: row.studentId,
        text: `لا يمكن تسجيل ${row.fullName} غائباً قبل بداية دوامه${start}.`,
      });
      return;
    }
    setRefusal(null);
    if (status === 'EXCUSED') excuse.open(row);
    else setStatus(row, status);
  });
  const changeNote = useSteadyCallback((row: DailyRosterRow, note: string) => {
    const { finalStatus, excuseReason } = row;
    const shown = finalStatus && { status: finalStatus, excuseReason: excuseReason ?? undefined };
    const edit = edits.get(row.studentId) ?? shown;
    if (edit) roster.set(row.studentId, { ...edit, note });
  });

  return (
    <>
      <LongList
        data={rows}
        keyOf={({ studentId }) => studentId}
        query={query}
        gap={12}
        pageful={4}
        renderItem={(row) => (
          <RosterRow
            row={row}
            edited={edits.get(row.studentId)}
            saved={sent.get(row.studentId)}
            // Said where it was pressed: under a whole class nobody would see it.
            refusal={refusal?.studentId === row.studentId ? refusal.text : undefined}
            onChangeStatus={changeStatus}
            onChangeNote={changeNote}
            onEditExcuse={excuse.open}
          />
        )}
        header={
          <>
            {picker}
            {query.data && <Summary title={section.name} rows={query.data} />}
          </>
        }
        empty={<EmptyNote text="لا يوجد طلاب نشطون بهذه الشعبة." />}
        footer={
          query.data && (
            <View style={styles.footer}>
              {roster.isSaved ? (
                <>
                  <Notice title="حُفظ الدوام">{`${sent.size} سجلاً محدَّثاً لشعبة ${section.name} بتاريخ ${ltr(date)}.`}</Notice>
                  <Notice tone="success">محفوظ</Notice>
                  <Button
                    variant="secondary"
                    label="تعديل مرة أخرى"
                    onPress={() => {
                      roster.restart();
                      setRefusal(null);
                    }}
                    testID="edit-again"
                  />
                </>
              ) : (
                <>
                  <FailureLine text={roster.failure ? confirmErrorMessage(roster.failure) : null} />
                  <Button
                    label={roster.isSaving ? '...جارٍ الحفظ' : `حفظ الدوام (${edits.size})`}
                    disabled={edits.size === 0 || roster.isSaving}
                    onPress={() => void roster.save()}
                    testID="save-day"
                  />
                  <Text style={[styles.hint, { color: theme().ink2 }]}>
                    الحفظ يرسل فقط الصفوف التي عدّلتها — الباقي يبقى كما اشتقّه الجهاز.
                  </Text>
                </>
              )}
            </View>
          )
        }
      />
      <ExcuseReasonModal
        visible={excuse.visible}
        studentName={excuse.row?.fullName}
        initialReason={excuse.row && (edits.get(excuse.row.studentId)?.excuseReason ?? excuse.row.excuseReason)}
        onCancel={excuse.onClose}
        onSave={(reason) => {
          if (excuse.row) setStatus(excuse.row, 'EXCUSED', reason);
          excuse.onClose();
        }}
      />
    </>
  );
}

const recordsOf = (edits: RosterEdits) =>
  [...edits].map(([studentId, { status, excuseReason, note }]) => ({
    studentId,
    status,
    excuseReason,
    note: note?.trim() || undefined,
  }));

const REFUSALS: Record<number, string> = {
  403: 'لم تعد تملك صلاحية على هذه الشعبة — قد يكون تكليفك أُلغي. راجع الإدارة.',
  404: 'الشعبة المحددة لم تعد موجودة — ارجع واختر من جديد.',
};

const confirmErrorMessage = (failure: unknown) => REFUSALS[getErrorStatus(failure) ?? 0] ?? getErrorMessage(failure);

/** What the server holds: changes count once they are saved. */
const Summary = memo(function Summary({ title, rows }: { title: string; rows: DailyRosterRow[] }) {
  const confirmed = rows.flatMap(({ finalStatus }) => (finalStatus ? [{ status: finalStatus }] : []));
  const notStarted = rows.filter(({ dayState }) => dayState === 'NOT_STARTED');
  const outside = rows.filter(({ outOfWindowPunches = 0 }) => outOfWindowPunches > 0).length;
  const start = rows[0]?.shiftStartTime ? ` — يبدأ ${formatTime12(rows[0].shiftStartTime)}` : '';
  return (
    <>
      {notStarted.length > 0 && (
        <Notice icon="time-outline">
          {notStarted.length === rows.length
            ? `لم يبدأ دوام الشعبة بعد${start}. لا يُحكم بالغياب قبل بدايته وانتهاء مهلة التأخير.`
            : `${notStarted.length} طالباً لم يبدأ دوامهم بعد — لا حكم بغيابهم الآن.`}
        </Notice>
      )}
      {outside > 0 && (
        <Notice
          tone="warning"
          icon="finger-print-outline"
        >{`${outside} طالباً بصموا خارج وقت دوام الشعبة — لم تُحسب بصماتهم حضوراً.`}</Notice>
      )}
      <SectionCard style={styles.summary}>
        <Text style={[styles.title, font(700), { color: theme().ink }]}>{title}</Text>
        <StatusRing
          counts={countStatuses(confirmed)}
          centerValue={`${confirmed.length}/${rows.length}`}
          centerLabel="مؤكَّد"
        />
      </SectionCard>
    </>
  );
});

const styles = StyleSheet.create({
  footer: { gap: 12 },
  hint: { fontSize: 12.5, textAlign: 'center' },
  summary: { gap: 14 },
  title: { fontSize: 16, textAlign: 'center' },
});
