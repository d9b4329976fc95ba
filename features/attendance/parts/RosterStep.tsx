/*
 * Loads one lesson's attendance and shows either an editable roster or a card saying why there is
 * nothing to mark. The lesson's state makes that choice. In the roster, `useRoster` holds the
 * unsaved edits, which feed the rows, the header's counts and the save button, and saving sends
 * them as one bulk mutation. The trend in the footer has its own query and does not hold up the
 * roster.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { dateOf, formatTimeRange, type YmdDate } from '../../../core/dates';
import { dayName } from '../../../core/weekdays';
import { Button, font, Icon, KitBadge, ltr, Notice, Screen, SectionCard, Text, theme, Well } from '../../../ui';
import { AttendanceLegend } from '../../../ui/charts/Legends';
import { Loaded } from '../../../ui/lists';
import { useSectionAttendanceTrend } from '../../reports/queries';
import { useMarkAttendanceBulk, useSessionAttendance } from '../queries';
import type { SessionAttendance, SessionState } from '../records';
import { countStatuses } from '../rules';
import type { RosterEdits } from '../useRosterEdits';
import { AttendanceColumns } from './AttendanceColumns';
import { Roster, SaveRoster, useRoster } from './Roster';
import { SessionRow } from './SessionRow';
import { StatusRing } from './StatusRing';

/**
 * Identifies the lesson for the query and also carries the names for its title.
 */
export interface ChosenLesson {
  sectionName: string;
  date: YmdDate;
  classScheduleId: string;
  lessonLabel?: string;
}

/** What stands in place of the roster, if anything does. */
const NOTHING_TO_MARK: Record<SessionState, { title: string; body: string } | null> = {
  NOT_STARTED: {
    title: 'الحصة لم تبدأ بعد',
    body: 'لا طلاب ضمن حصة لم تبدأ — تظهر القائمة كاملة من جهاز البصمة فور بدايتها.',
  },
  NOT_SCHEDULED: { title: 'الحصة غير مجدولة بهذا اليوم', body: 'اختر تاريخاً يقع فيه يوم هذه الحصة من الجدول.' },
  ONGOING: null,
  ENDED: null,
};

/**
 * The roster of one lesson on one date. Gate readings fill in the statuses, and the teacher only changes exceptions.
 */
export function RosterStep(chosen: ChosenLesson) {
  const query = useSessionAttendance(chosen);
  const { data } = query;
  // Depends only on the data and its state, so a refetch that keeps its data leaves the roster
  // mounted. The roster gets the query itself and does not go through `Loaded`.
  if (data && !NOTHING_TO_MARK[data.state]) {
    return <LessonRoster chosen={chosen} lesson={data} query={query} />;
  }
  // Left for loading, failure and the states with nothing to mark.
  return (
    <Loaded query={query}>
      {(lesson) => {
        // Null for a state that can be marked, which the branch above has already taken, so the
        // `&&` then renders nothing.
        const reason = NOTHING_TO_MARK[lesson.state];
        return reason && <NothingToMark {...reason} chosen={chosen} lesson={lesson} query={query} />;
      }}
    </Loaded>
  );
}

interface OfLesson {
  chosen: ChosenLesson;
  lesson: SessionAttendance;
  query: ReturnType<typeof useSessionAttendance>;
}

/**
 * The label is optional: section "A" with label "B" gives "A — B", and without a label just "A".
 */
const titleOf = ({ sectionName, lessonLabel }: ChosenLesson) =>
  lessonLabel ? `${sectionName} — ${lessonLabel}` : sectionName;

/**
 * Refreshing is the way on from here: once the query returns a state that can be marked,
 * `RosterStep` swaps this card for the roster.
 */
function NothingToMark({ title, body, chosen, lesson, query }: OfLesson & { title: string; body: string }) {
  const { ink, ink2, ink3 } = theme();
  const times = formatTimeRange(lesson.startTime, lesson.endTime);
  return (
    <Screen scroll edges={['bottom']}>
      <SectionCard style={styles.centred}>
        <Well icon="clock" size={46} />
        <Text style={[styles.title, font(700), { color: ink }]}>{title}</Text>
        <Text style={[styles.centredText, { color: ink2 }]}>{body}</Text>
        <Text
          style={[styles.centredText, { color: ink3 }]}
        >{`${titleOf(chosen)} · ${times} · ${ltr(chosen.date)}`}</Text>
        <Button
          variant="secondary"
          label={query.isFetching ? '...جارٍ التحديث' : 'تحديث'}
          disabled={query.isFetching}
          onPress={() => void query.refetch()}
        />
      </SectionCard>
    </Screen>
  );
}

function LessonRoster({ chosen, lesson, query }: OfLesson) {
  const { classScheduleId, date } = chosen;
  const { sectionId } = lesson;
  // A lesson without records gives an empty list, for which `Roster` has its own note.
  const rows = lesson.records ?? [];
  // The date is part of the key because the same scheduled lesson recurs. With the id alone, edits
  // made for one date would be held under the same key as those for another. The mutation and the
  // roster must share this key.
  const owner = `${classScheduleId} ${date}`;
  const mark = useMarkAttendanceBulk(owner, `${titleOf(chosen)} · ${ltr(date)}`);
  // The roster supplies just the changed records, and the ids and date that apply to all of them
  // are added here. `mutateAsync` returns the promise that `useRoster` expects from its writer.
  const roster = useRoster(owner, rows, (records) => mark.mutateAsync({ sectionId, classScheduleId, date, records }));
  // Each row is given its own entry from this map, and the callbacks passed beside it come from
  // `useRoster`.
  const { edits } = roster;

  return (
    <Roster
      roster={roster}
      nameOf={({ student }) => student.fullName}
      data={rows}
      query={query}
      renderItem={(row) => (
        <SessionRow
          row={row}
          edited={edits.get(row.studentId)}
          onChangeStatus={roster.changeStatus}
          onEditExcuse={roster.editExcuse}
        />
      )}
      header={<RosterHeader chosen={chosen} lesson={lesson} edits={edits} />}
      footer={
        <View style={styles.footer}>
          {roster.isSaved && (
            <Notice tone="success" title="حُفظ التعديل">
              بقية الصفوف تبقى كما يقرأها الجهاز، وتُحدَّث مع كل بصمة جديدة.
            </Notice>
          )}
          <SaveRoster
            roster={roster}
            label="حفظ التعديلات"
            hint="يُرسَل فقط ما عدّلته — والصفّ المعدَّل يتجمّد أمام البصمة حتى تُغيّره أنت."
            refusals={REFUSALS}
            testID="save-lesson"
          />
          <SectionTrend sectionId={sectionId} />
        </View>
      }
    />
  );
}

/**
 * `SaveRoster` looks up the HTTP status here and falls back to the error's own message for others,
 * such as 500.
 */
const REFUSALS: Record<number, string> = {
  400: 'لا يمكن تسجيل حضور هذه الحصة الآن — تأكد أنها بدأت فعلاً بهذا التاريخ.',
  403: 'لم تعد تملك صلاحية على هذه الشعبة/الحصة — قد يكون تكليفك أُلغي. راجع الإدارة.',
  404: 'الحصة المحددة لم تعد موجودة — ارجع واختر من جديد.',
};

/**
 * Summarises the lesson above the rows, with unsaved edits included in the counts.
 */
function RosterHeader({ chosen, lesson, edits }: Omit<OfLesson, 'query'> & { edits: RosterEdits }) {
  const { ink, ink2 } = theme();
  const { lateToleranceMinutes: tolerance, state } = lesson;
  const rows = lesson.records ?? [];
  const isRunning = state === 'ONGOING';
  // An edited status replaces the stored one before counting, so the ring changes as soon as a
  // status is pressed, before any save.
  const counts = countStatuses(rows.map((row) => ({ status: edits.get(row.studentId)?.status ?? row.status })));
  // Counts the stored source, so unsaved edits do not alter it. With 30 rows of which 28 come from
  // the device, the ring's centre reads "28/30".
  const fromDevice = rows.filter(({ source }) => source === 'DEVICE').length;
  // A tolerance of 0 or a missing one takes the second wording. With 10, the text says that entry
  // more than 10 minutes after the start counts as late.
  const lateRule = tolerance
    ? `الدخول بعد بداية الحصة بأكثر من ${tolerance} دقيقة يُحتسب تأخيراً.`
    : 'أي دخول بعد بداية الحصة يُحتسب تأخيراً (بلا تسامح).';
  return (
    <>
      <View style={styles.date}>
        <Icon name="calendar" size={16} color={ink2} />
        <Text style={{ color: ink2 }}>{ltr(chosen.date)}</Text>
        {isRunning && <KitBadge tone="success" label="جارية الآن" />}
      </View>
      <SectionCard style={styles.card}>
        <Text style={[styles.title, font(700), { color: ink }]}>{titleOf(chosen)}</Text>
        <StatusRing counts={counts} centerValue={`${fromDevice}/${rows.length}`} centerLabel="من الجهاز" />
      </SectionCard>
      <Notice icon="finger-print-outline">{`الحضور مقروء من جهاز البصمة حسب زمن الحصة${
        isRunning ? ' ويُحدَّث تلقائياً ما دامت جارية' : ''
      } — عدّل الاستثناءات فقط. ${lateRule}`}</Notice>
    </>
  );
}

/**
 * `getDay` numbers the days from 0 for Sunday to 6 for Saturday, and `dayName` has to use the same
 * numbering.
 */
const weekday = (date: string) => dayName(dateOf(date).getDay());

/** Optional: renders nothing while it loads or if that fails. */
const SectionTrend = memo(function SectionTrend({ sectionId }: { sectionId: string }) {
  // Asks for 5 points, but the heading uses the number received, so 3 points are announced as 3
  // days. The only prop is a string, so the memo spares this chart a render when an edit changes
  // the roster.
  const points = useSectionAttendanceTrend(sectionId, 5).data?.points ?? [];
  if (points.length === 0) return null;
  return (
    <SectionCard style={styles.card}>
      <Text style={[styles.trendTitle, font(700), { color: theme().ink }]}>
        {`الحضور في هذه الشعبة – آخر ${points.length} أيام`}
      </Text>
      <AttendanceColumns points={points} dayLabel={weekday} />
      <AttendanceLegend />
    </SectionCard>
  );
});

const styles = StyleSheet.create({
  card: { gap: 14 },
  centred: { alignItems: 'center', gap: 12 },
  centredText: { fontSize: 13.5, textAlign: 'center' },
  title: { fontSize: 16, textAlign: 'center' },
  trendTitle: { fontSize: 14.5 },
  date: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  footer: { gap: 12 },
});
