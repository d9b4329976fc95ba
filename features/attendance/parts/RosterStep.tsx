import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { dateOf, formatTimeRange, type YmdDate } from '../../../core/dates';
import { getErrorMessage, getErrorStatus } from '../../../core/http/errors';
import { useSteadyCallback } from '../../../core/useSteadyCallback';
import { dayName } from '../../../core/weekdays';
import {
  Button,
  EmptyNote,
  FailureLine,
  font,
  Icon,
  KitBadge,
  ltr,
  Notice,
  Screen,
  SectionCard,
  Text,
  theme,
  Well,
} from '../../../ui';
import { AttendanceLegend } from '../../../ui/charts/Legends';
import { Loaded, LongList } from '../../../ui/lists';
import { useSectionAttendanceTrend } from '../../reports/queries';
import { useMarkAttendanceBulk, useSessionAttendance } from '../queries';
import type { AttendanceStatus, SessionAttendance, SessionAttendanceRecord } from '../records';
import { countStatuses } from '../rules';
import { type RosterEdits, useRosterEdits } from '../useRosterEdits';
import { AttendanceColumns } from './AttendanceColumns';
import { ExcuseReasonModal } from './ExcuseReasonModal';
import { SessionRow } from './SessionRow';
import { StatusRing } from './StatusRing';
import { useExcuseDialog } from './useExcuseDialog';

export interface ChosenLesson {
  sectionName: string;
  date: YmdDate;
  classScheduleId: string;
  lessonLabel?: string;
}

const NOTHING_TO_MARK = {
  NOT_STARTED: {
    title: 'الحصة لم تبدأ بعد',
    body: 'لا طلاب ضمن حصة لم تبدأ — تظهر القائمة كاملة من جهاز البصمة فور بدايتها.',
  },
  NOT_SCHEDULED: { title: 'الحصة غير مجدولة بهذا اليوم', body: 'اختر تاريخاً يقع فيه يوم هذه الحصة من الجدول.' },
};

/** One lesson on one date: the gate has filled in the rows, a person changes the exceptions. */
export function RosterStep(chosen: ChosenLesson) {
  const query = useSessionAttendance(chosen);
  const { data } = query;
  if (data && data.state !== 'NOT_STARTED' && data.state !== 'NOT_SCHEDULED') {
    return <Roster chosen={chosen} lesson={data} query={query} />;
  }
  return (
    <Loaded query={query}>
      {(lesson) => (
        <NothingToMark
          {...NOTHING_TO_MARK[lesson.state as keyof typeof NOTHING_TO_MARK]}
          chosen={chosen}
          lesson={lesson}
          query={query}
        />
      )}
    </Loaded>
  );
}

interface OfLesson {
  chosen: ChosenLesson;
  lesson: SessionAttendance;
  query: ReturnType<typeof useSessionAttendance>;
}

const titleOf = ({ sectionName, lessonLabel }: ChosenLesson) =>
  lessonLabel ? `${sectionName} — ${lessonLabel}` : sectionName;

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

function Roster({ chosen, lesson, query }: OfLesson) {
  const { classScheduleId, date } = chosen;
  const { sectionId, records: rows = [] } = lesson;
  const mark = useMarkAttendanceBulk();
  const owner = `${classScheduleId} ${date}`;
  const roster = useRosterEdits(owner, rows, (edits) =>
    mark.mutateAsync({ sectionId, classScheduleId, date, records: recordsOf(edits) }),
  );
  const { edits } = roster;
  const excuse = useExcuseDialog<SessionAttendanceRecord>(owner);

  const changeStatus = useSteadyCallback((row: SessionAttendanceRecord, status: AttendanceStatus) => {
    if (status === 'EXCUSED') excuse.open(row);
    else roster.set(row.studentId, { status });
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
          <SessionRow
            row={row}
            edited={edits.get(row.studentId)}
            onChangeStatus={changeStatus}
            onEditExcuse={excuse.open}
          />
        )}
        header={<RosterHeader chosen={chosen} lesson={lesson} edits={edits} />}
        empty={<EmptyNote text="لا يوجد طلاب نشطون بهذه الشعبة." />}
        footer={
          <View style={styles.footer}>
            {roster.isSaved && (
              <Notice tone="success" title="حُفظ التعديل">
                بقية الصفوف تبقى كما يقرأها الجهاز، وتُحدَّث مع كل بصمة جديدة.
              </Notice>
            )}
            <FailureLine text={roster.failure ? submitErrorMessage(roster.failure) : null} />
            <Button
              label={roster.isSaving ? '...جارٍ الحفظ' : `حفظ التعديلات (${edits.size})`}
              disabled={edits.size === 0 || roster.isSaving}
              onPress={() => void roster.save()}
              testID="save-lesson"
            />
            <Text style={[styles.hint, { color: theme().ink2 }]}>
              يُرسَل فقط ما عدّلته — والصفّ المعدَّل يتجمّد أمام البصمة حتى تُغيّره أنت.
            </Text>
            <SectionTrend sectionId={sectionId} />
          </View>
        }
      />
      <ExcuseReasonModal
        visible={excuse.visible}
        studentName={excuse.row?.student.fullName}
        initialReason={excuse.row && (edits.get(excuse.row.studentId)?.excuseReason ?? excuse.row.excuseReason)}
        onCancel={excuse.onClose}
        onSave={(excuseReason) => {
          if (excuse.row) roster.set(excuse.row.studentId, { status: 'EXCUSED', excuseReason });
          excuse.onClose();
        }}
      />
    </>
  );
}

const recordsOf = (edits: RosterEdits) =>
  [...edits].map(([studentId, { status, excuseReason }]) => ({ studentId, status, excuseReason }));

const REFUSALS: Record<number, string> = {
  400: 'لا يمكن تسجيل حضور هذه الحصة الآن — تأكد أنها بدأت فعلاً بهذا التاريخ.',
  403: 'لم تعد تملك صلاحية على هذه الشعبة/الحصة — قد يكون تكليفك أُلغي. راجع الإدارة.',
  404: 'الحصة المحددة لم تعد موجودة — ارجع واختر من جديد.',
};

const submitErrorMessage = (failure: unknown) => REFUSALS[getErrorStatus(failure) ?? 0] ?? getErrorMessage(failure);

function RosterHeader({ chosen, lesson, edits }: Omit<OfLesson, 'query'> & { edits: RosterEdits }) {
  const { ink, ink2 } = theme();
  const { lateToleranceMinutes: tolerance, records: rows = [], state } = lesson;
  const isRunning = state === 'ONGOING';
  const counts = countStatuses(rows.map((row) => ({ status: edits.get(row.studentId)?.status ?? row.status })));
  const fromDevice = rows.filter(({ source }) => source === 'DEVICE').length;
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

const weekday = (date: string) => dayName(dateOf(date).getDay());

/** The lesson does without it while it can't be had. */
const SectionTrend = memo(function SectionTrend({ sectionId }: { sectionId: string }) {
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
  hint: { fontSize: 12.5, textAlign: 'center' },
});
