/*
 * Combines two queries, the staff and their attendance days in the period, into one row for each
 * teacher. The period and the filter for edited days change what is asked of the server, while the
 * search only filters the rows already built. Pressing a row opens that teacher's days. The footer
 * derives attendance again for the last day of the period.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { memo, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ltr } from '../../../core/text/arabic';
import { createSearchMatcher } from '../../../core/text/search';
import { useSearchTerm } from '../../../core/useSearchTerm';
import { useStableCallback } from '../../../core/useStableCallback';
import { Chip, EmptyState, KitBadge, ListRow, SectionLabel, Text, TextField, theme, toneForScore } from '../../../ui';
import { allOf, LongList, withoutStaleData } from '../../../ui/lists';
import { useTeachers } from '../../accounts/teachers';
import { DeriveButton } from '../parts/DeriveButton';
import { PeriodFields, PeriodTiles, rateText, usePeriod } from '../parts/Period';
import { useDeriveStaffAttendance, useStaffAttendanceList } from '../queries';
import { ratePercent, rollupByTeacher, type TeacherRollup } from '../rollup';
import type { AttendanceAdminRoutes } from '../routes';

const LABELS = { present: 'أيام حضور', late: 'أيام تأخير', absent: 'أيام غياب', rate: 'نسبة الدوام' };

/** Every teacher's attendance over a period. */
export function StaffAttendanceOversightScreen({
  navigation,
}: NativeStackScreenProps<AttendanceAdminRoutes, 'StaffAttendanceOversight'>) {
  // The field shows `text` at once, but the list is filtered by `search`, the term that the hook
  // makes of it.
  const [text, setText] = useState('');
  const search = useSearchTerm(text, 250);
  const [period, setPeriod] = usePeriod();
  const [editedOnly, setEditedOnly] = useState(false);
  const teachers = useTeachers();
  const log = useStaffAttendanceList({ ...period, conflictsOnly: editedOnly });
  // The list sees both queries as one, because a row needs a teacher as well as the days.
  const query = withoutStaleData({
    ...allOf({ log, teachers }),
    // A refresh always loads the days again, but the teachers only if loading them has failed.
    // Otherwise the second entry is just a falsy value, which `Promise.all` accepts.
    refetch: () => Promise.all([log.refetch(), teachers.error && teachers.refetch()]),
  });
  // Both are undefined until the combined query has data.
  const { log: days, teachers: staff } = query.data ?? {};

  // Typing in the search field renders the screen again but leaves `days` and `staff` as they are,
  // so the sums aren't redone. The rollup objects also stay the same, which lets the memoized rows
  // skip rendering.
  const rollups = useMemo(() => (days && staff ? rollupByTeacher(staff, days.data) : []), [days, staff]);
  const isFound = createSearchMatcher(search);
  // The rollup starts from the staff and not from the days, so it can hold teachers without any
  // edited day. They are dropped here while the filter is on.
  const shown = rollups.filter(({ fullName, conflicts }) => isFound(fullName) && (!editedOnly || conflicts > 0));
  // These totals come with the server's answer and ignore the search: finding a single teacher
  // shortens the list but leaves the tiles as they are.
  const summary = days?.summary;
  // All rows share this callback. A new function on each render would defeat the `memo` of
  // TeacherRow.
  const open = useStableCallback(({ teacherId, fullName }: TeacherRollup) =>
    navigation.navigate('StaffAttendanceDetail', { teacherId, teacherName: fullName }),
  );
  return (
    <LongList
      data={shown}
      keyOf={({ teacherId }) => teacherId}
      query={query}
      gap={10}
      renderItem={(rollup) => <TeacherRow rollup={rollup} editedOnly={editedOnly} onPress={open} />}
      header={
        <>
          <TextField
            value={text}
            onChangeText={setText}
            returnKeyType="search"
            placeholder="ابحث باسم المعلّم"
            icon="search"
            testID="teacher-search"
          />
          <PeriodFields value={period} onChange={setPeriod} />
          <Chip
            label="المعدَّلة إدارياً فقط"
            active={editedOnly}
            onPress={() => setEditedOnly(!editedOnly)}
            style={styles.chip}
            testID="edited-only"
          />
          {summary && (
            <>
              <SectionLabel>ملخّص المعهد في الفترة</SectionLabel>
              <PeriodTiles summary={summary} labels={LABELS} />
              <Text style={[styles.hint, { color: theme().ink2 }]}>
                {`مجموع التأخير: ${summary.totalMinutesLate} دقيقة`}
              </Text>
            </>
          )}
          {query.data && <SectionLabel>{`المعلّمون (${shown.length})`}</SectionLabel>}
        </>
      }
      empty={
        <EmptyState
          title="لا معلّمون"
          description={
            search
              ? 'لا نتائج لهذا البحث.'
              : editedOnly
                ? 'لا تعديلات إدارية في هذه الفترة.'
                : 'أضف حسابات معلّمين أولاً من إدارة المستخدمين.'
          }
        />
      }
      footer={<DeriveStaff date={period.toDate} />}
    />
  );
}

interface TeacherRowProps {
  rollup: TeacherRollup;
  editedOnly: boolean;
  onPress: (rollup: TeacherRollup) => void;
}

/**
 * The row hands its rollup back to `onPress`, so the list needs no closure for each teacher. All
 * three props keep their identity while someone types, and `memo` relies on that.
 */
const TeacherRow = memo(function TeacherRow({ rollup, editedOnly, onPress }: TeacherRowProps) {
  // Null means that there is no rate to judge. The badge is then neutral, rather than coloured
  // like a bad score.
  const rate = ratePercent(rollup);
  return (
    <ListRow
      title={rollup.fullName}
      subtitle={daysText(rollup, editedOnly)}
      trailing={
        <View style={styles.end}>
          <KitBadge label={rateText(rate)} tone={rate === null ? 'neutral' : toneForScore(rate)} />
          {!editedOnly && rollup.conflicts > 0 && (
            <Text style={[styles.edited, { color: theme().warning }]}>{`⚠️ ${rollup.conflicts} معدَّل`}</Text>
          )}
        </View>
      }
      onPress={() => onPress(rollup)}
      testID={`teacher-${rollup.teacherId}`}
    />
  );
});

/**
 * The check for no days comes first, so such a teacher gets an explanation instead of a row of
 * zeros. The three main counts are always named, but excused days and late minutes only above
 * zero. With 3 present, 1 late, 1 absent, 0 excused and 12 minutes, the text has four parts: the
 * counts 3, 1 and 1, then the minutes.
 */
function daysText({ days, conflicts, totalMinutesLate, ...counts }: TeacherRollup, editedOnly: boolean): string {
  if (days === 0) return 'لا سجل في الفترة — أيامه بلا حصص أو خارج الدوام';
  if (editedOnly) return `${conflicts} يوم معدَّل إدارياً من ${days}`;
  const parts = [
    `حضور ${counts.PRESENT} · تأخير ${counts.LATE} · غياب ${counts.ABSENT}`,
    counts.EXCUSED > 0 && `بعذر ${counts.EXCUSED}`,
    totalMinutesLate > 0 && `${totalMinutesLate} د تأخير`,
  ];
  // A part whose condition failed is `false`. Without the filter it would be joined into the text
  // as the word "false".
  return parts.filter(Boolean).join(' · ');
}

/**
 * Works on a single day, not on the whole period: the screen passes the period's end date. To
 * derive another day, that date has to be changed first.
 */
function DeriveStaff({ date }: { date: string }) {
  const derive = useDeriveStaffAttendance();
  return (
    <DeriveButton
      label={`إعادة اشتقاق ${ltr(date)}`}
      question="إعادة اشتقاق دوام يوم؟"
      message={`سيُعاد اشتقاق دوام كل المعلّمين بتاريخ ${ltr(date)} من جهاز البصمة.\n\nالتعديلات الإدارية السابقة لن تُمسّ.`}
      derive={() => derive.mutateAsync(date)}
      saysDone={(processed, skipped) =>
        `عُولج ${processed} معلّماً${skipped > 0 ? ` · تُخطّى ${skipped} (بلا حصص أو عطلة)` : ''}.`
      }
      hint="يعيد اشتقاق دوام كل المعلّمين لتاريخ «إلى» من جهاز البصمة — استخدمه بعد تعديل جدول الحصص أو الإعدادات. التعديلات الإدارية لا تُمسّ."
    />
  );
}

const styles = StyleSheet.create({
  chip: { alignSelf: 'flex-start', height: 44 },
  hint: { fontSize: 13 },
  end: { alignItems: 'center', gap: 4 },
  edited: { fontSize: 12 },
});
