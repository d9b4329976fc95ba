/*
 * Shows the attendance of one section on one day and lets it be corrected and saved. Rows come
 * from the query, while changes are kept apart in `useRoster` until saving hands them to the
 * confirm mutation as records. Each row is drawn from three sources: what the server returned, the
 * unsaved edit and what was last sent. After a save the footer swaps its button for a notice,
 * until editing is started again. The summary reads the query's data alone, so unsaved edits don't
 * alter its figures.
 */
import { memo, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatTime12, type YmdDate } from '../../../core/dates';
import { ltr } from '../../../core/text/arabic';
import { useKeyedState } from '../../../core/useKeyedState';
import { useStableCallback } from '../../../core/useStableCallback';
import { Button, font, Notice, SectionCard, Text, theme } from '../../../ui';
import { useConfirmDailyAttendance, useDailyAttendanceRoster } from '../queries';
import type { AttendanceStatus, DailyRosterRow } from '../records';
import { countStatuses } from '../rules';
import { Roster, SaveRoster, useRoster } from './Roster';
import { RosterRow } from './RosterRow';
import { StatusRing } from './StatusRing';

interface Props {
  section: { id: string; name: string };
  date: YmdDate;
  /** The fields for the section and the date, shown above the rows. */
  picker: ReactElement;
}

export function DayRoster({ section, date, picker }: Props) {
  const sectionId = section.id;
  // Ties edits, the save and the refusal to one section on one day. With the section alone,
  // changing the date would carry them over to another day.
  const owner = `${sectionId} ${date}`;
  const query = useDailyAttendanceRoster({ sectionId, date });
  const confirm = useConfirmDailyAttendance(owner, `${section.name} · ${ltr(date)}`);
  // Empty until the first load. The summary and the footer test `query.data` instead, so they
  // don't present a roster still loading as an empty one.
  const rows = query.data ?? [];
  const roster = useRoster(owner, rows, (records) => confirm.mutateAsync({ sectionId, date, records }));
  const { edits, sent } = roster;
  const [refusal, setRefusal] = useKeyedState<{ studentId: string; text: string } | null>(owner, null);

  const changeStatus = useStableCallback((row: DailyRosterRow, status: AttendanceStatus) => {
    // Nobody can be marked absent before their shift begins. Returning here leaves the row's
    // earlier edit as it was, and the message says why nothing changed.
    if (status === 'ABSENT' && row.dayState === 'NOT_STARTED') {
      const start = row.shiftStartTime ? ` (${formatTime12(row.shiftStartTime)})` : '';
      setRefusal({
        studentId: row.studentId,
        text: `لا يمكن تسجيل ${row.fullName} غائباً قبل بداية دوامه${start}.`,
      });
      return;
    }
    // An accepted change also clears a refusal that belongs to another row, since only one is
    // kept.
    setRefusal(null);
    roster.changeStatus(row, status);
  });
  const changeNote = useStableCallback((row: DailyRosterRow, note: string) => {
    const { finalStatus, excuseReason } = row;
    // A note can't stand alone: it is sent with a status. So a row without an edit starts from its
    // saved status and reason.
    const shown = finalStatus && { status: finalStatus, excuseReason: excuseReason ?? undefined };
    // An unsaved edit goes before the saved values, or writing a note would revert a status just
    // chosen. A row saved as LATE and not yet edited becomes an edit with LATE and the note.
    const edit = edits.get(row.studentId) ?? shown;
    // With neither an edit nor a saved status there is nothing to attach the note to, and it is
    // dropped.
    if (edit) roster.set(row.studentId, { ...edit, note });
  });

  return (
    <Roster
      roster={roster}
      nameOf={({ fullName }) => fullName}
      data={rows}
      query={query}
      renderItem={(row) => (
        <RosterRow
          row={row}
          edited={edits.get(row.studentId)}
          saved={sent.get(row.studentId)}
          // Shown in the row itself, because below a whole class nobody would see it.
          refusal={refusal?.studentId === row.studentId ? refusal.text : undefined}
          onChangeStatus={changeStatus}
          onChangeNote={changeNote}
          onEditExcuse={roster.editExcuse}
        />
      )}
      header={
        <>
          {picker}
          {query.data && <Summary title={section.name} rows={query.data} />}
        </>
      }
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
              <SaveRoster
                roster={roster}
                label="حفظ الدوام"
                hint="الحفظ يرسل فقط الصفوف التي عدّلتها — الباقي يبقى كما اشتقّه الجهاز."
                refusals={REFUSALS}
                testID="save-day"
              />
            )}
          </View>
        )
      }
    />
  );
}

/**
 * Texts for refused saves by HTTP status, where the cause is specific to a section.
 */
const REFUSALS: Record<number, string> = {
  403: 'لم تعد تملك صلاحية على هذه الشعبة — قد يكون تكليفك أُلغي. راجع الإدارة.',
  404: 'الشعبة المحددة لم تعد موجودة — ارجع واختر من جديد.',
};

/** Counts only what is saved. */
const Summary = memo(function Summary({ title, rows }: { title: string; rows: DailyRosterRow[] }) {
  // Leaves out rows without a final status. With 12 of 30 students settled, the ring counts those
  // 12 and shows 12/30.
  const confirmed = rows.flatMap(({ finalStatus }) => (finalStatus ? [{ status: finalStatus }] : []));
  const notStarted = rows.filter(({ dayState }) => dayState === 'NOT_STARTED');
  // Counts students, not punches: three punches outside the shift still add one.
  const outside = rows.filter(({ outOfWindowPunches = 0 }) => outOfWindowPunches > 0).length;
  // Taken from the first row and used only in the message for a whole section that hasn't started.
  // Without rows or a start time it stays empty.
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
  summary: { gap: 14 },
  title: { fontSize: 16, textAlign: 'center' },
});
