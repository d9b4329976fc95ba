/*
 * Lists the daily attendance records of one date for the whole school or a chosen section,
 * optionally just those with a conflict. The filters sit in the list's header and their state in
 * the main component, which passes them to the query. Choosing a grade brings up the section field
 * but doesn't narrow the records; choosing a section does, and also offers its roster. The footer
 * can derive the whole date anew from the device.
 */
import { useState } from 'react';

import { useAppNavigation } from '../../../core/navigation';
import { refetchShown } from '../../../core/refetchShown';
import { compareNames, ltr } from '../../../core/text/arabic';
import { Button, Chip, EmptyNote, KitBadge, ListRow } from '../../../ui';
import { LongList } from '../../../ui/lists';
import { DateField } from '../../../ui/pickers/DateRangeField';
import { m2Keys, useGrades, useSections } from '../../academic/queries';
import { sectionLabel } from '../../academic/rules';
import { YearScopeBar } from '../../academic/YearScopeBar';
import { DeriveButton } from '../parts/DeriveButton';
import { RecordChips } from '../parts/RecordChips';
import { CONFLICT } from '../parts/RosterRow';
import { gateDailyAttendanceKeys, useDailyAttendanceList, useDeriveDailyAttendance } from '../queries';
import type { DailyAttendanceRecord } from '../records';
import { statusLabel } from '../statuses';
import { useSelectedDate } from '../useSelectedDate';

/**
 * The part of a grade or section that the filters use, so that one type fits both.
 */
interface Choice {
  id: string;
  name: string;
}

/** The daily attendance of the whole school, or of one section. */
export function DailyAttendanceOversightScreen() {
  const navigation = useAppNavigation();
  const grades = useGrades();
  const [grade, setGrade] = useState<Choice>();
  const [section, setSection] = useState<Choice>();
  const { today, date, setDate } = useSelectedDate();
  const [conflictsOnly, setConflictsOnly] = useState(false);
  // With no section the id is undefined, and the query then covers the whole school.
  const records = useDailyAttendanceList({ sectionId: section?.id, date, conflictsOnly });
  // Replaces the query's own `refetch` in the list below, so that a refresh includes the grades
  // and sections behind the chips and not just the records.
  const refetch = () => refetchShown(m2Keys.grades, m2Keys.allSections, gateDailyAttendanceKeys.lists);

  // Takes the section as an argument because the button exists only while one is selected. The
  // date goes along, so the roster opens on the day being looked at.
  const openRoster = ({ id, name }: Choice) =>
    navigation.navigate('DailyAttendanceConfirm', {
      sectionId: id,
      sectionName: sectionLabel(grade?.name, name),
      date,
    });
  return (
    <LongList
      data={records.data ?? []}
      keyOf={({ id }) => id}
      query={{ ...records, refetch }}
      gap={10}
      renderItem={(record) => <DayRecord record={record} />}
      header={
        <>
          <RecordChips
            label="الصف"
            query={grades}
            records={grades.data ?? []}
            value={grade?.id}
            onChange={(id) => {
              setGrade(grades.data?.find((one) => one.id === id));
              // The section belongs to the previous grade. If it stayed, the records would still
              // be filtered by it though none of the new chips is selected.
              setSection(undefined);
            }}
            emptyText="لا توجد صفوف."
            testID="grade"
          />
          {grade && <SectionField gradeId={grade.id} value={section?.id} onChange={setSection} />}
          <DateField label="التاريخ" value={date} maxYMD={today} onChange={setDate} testID="oversight-date" />
          <Chip
            label="التعارضات فقط"
            active={conflictsOnly}
            onPress={() => setConflictsOnly(!conflictsOnly)}
            style={{ alignSelf: 'flex-start', height: 44 }}
            testID="conflicts-only"
          />
          {section && (
            <Button
              variant="secondary"
              label="افتح قائمة الشعبة"
              onPress={() => openRoster(section)}
              testID="open-section-roster"
            />
          )}
        </>
      }
      empty={<EmptyNote text="لا سجلات لهذا الفلتر." />}
      footer={<DeriveDay date={date} />}
    />
  );
}

interface SectionFieldProps {
  gradeId: string;
  value: string | undefined;
  onChange: (section: Choice | undefined) => void;
}

/**
 * Rendered only with a grade, as the sections are read by its id. A change in the year bar reports
 * undefined, which clears the section in the parent and widens the list to the school again.
 */
function SectionField({ gradeId, value, onChange }: SectionFieldProps) {
  const sections = useSections(gradeId);
  // Sorts a copy, because the array belongs to the query.
  const byName = [...(sections.data ?? [])].sort((a, b) => compareNames(a.name, b.name));
  return (
    <>
      <YearScopeBar forEditing onChange={() => onChange(undefined)} />
      <RecordChips
        label="الشعبة"
        query={sections}
        records={byName}
        value={value}
        onChange={(id) => onChange(sections.data?.find((section) => section.id === id))}
        emptyText="لا توجد شعب لهذا الصف."
        testID="section"
      />
    </>
  );
}

function DayRecord({ record }: { record: DailyAttendanceRecord }) {
  // The default covers records without a count, so the comparison below works on a number.
  const { student, deviceStatus, finalStatus, note, hasConflict, outOfWindowPunches = 0, source } = record;
  // Without a device status there is a dash, while a missing final status is named as unconfirmed.
  // The two are shown side by side so that an override stands out.
  const device = statusLabel(deviceStatus) ?? '—';
  const final = statusLabel(finalStatus) ?? 'غير مؤكَّد';
  // There is room for one badge, so the order is a ranking: a conflict, then punches outside the
  // hours, then the source. A record with a conflict and two such punches shows just the conflict.
  // Without any of these there is no badge.
  const badge = hasConflict
    ? ({ label: CONFLICT, tone: 'warning' } as const)
    : outOfWindowPunches > 0
      ? ({ label: 'بصمة خارج الدوام', tone: 'warning' } as const)
      : source && { label: source };
  return (
    <ListRow
      title={student.fullName}
      subtitle={`${student.academicNumber} · جهاز: ${device} → نهائي: ${final}${note ? ` · «${note}»` : ''}`}
      trailing={badge && <KitBadge {...badge} />}
    />
  );
}

/** Always covers the whole school, whatever section is selected above. */
function DeriveDay({ date }: { date: string }) {
  const derive = useDeriveDailyAttendance();
  // Gets the date and no section, so a selected section can't narrow it. The result mentions
  // skipped records only if there are some: 120 and 0 gives the first number alone.
  return (
    <DeriveButton
      label="إعادة اشتقاق هذا اليوم"
      question="إعادة اشتقاق هذا اليوم؟"
      message={`سيُعاد اشتقاق الدوام من الجهاز لكل شُعب المدرسة بتاريخ ${ltr(date)}.`}
      derive={() => derive.mutateAsync(date)}
      saysDone={(processed, skipped) => `عُولج ${processed} سجلاً${skipped > 0 ? ` · تخطّى ${skipped}` : ''}.`}
      hint="يعيد اشتقاق دوام كل المدرسة لهذا التاريخ من جهاز البصمة — استخدمه بعد تصحيح سياسة أو تقويم."
    />
  );
}
