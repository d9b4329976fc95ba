/*
 * Renders the filter controls of the gate event log. The filters live in the parent: each control
 * reports just the fields it changes, and the parent merges them. The scope decides whether a
 * teacher field or grade and section chips appear, while device, direction and dates are offered
 * for both. Options come from queries, except for scope and direction, which are fixed.
 */
import { StyleSheet, View } from 'react-native';

import type { YmdDate } from '../../../../core/dates';
import { Text, theme } from '../../../../ui';
import { ChoiceChips, choicesOf } from '../../../../ui/formkit';
import { DateField, DateRangeRow } from '../../../../ui/pickers/DateRangeField';
import { useGrades, useSections } from '../../../academic/queries';
import { useDeviceChoices } from '../../queries';
import type { GateEvent, GateSubject } from '../../records';
import { eventWords } from '../../words';
import { ChipRow } from './ChipRow';
import { TeacherFilterField } from './TeacherFilterField';

export type LogFilters = {
  scope: GateSubject;
  gradeId?: string;
  /**
   * Belongs to the chosen grade, so a change of grade has to reset it.
   */
  sectionId?: string;
  teacher?: { id: string; fullName: string };
  deviceId?: string;
  type?: GateEvent['type'];
  fromDate?: YmdDate;
  toDate?: YmdDate;
};

const SCOPES = [
  { key: 'STUDENT', label: 'الطلاب' },
  { key: 'STAFF', label: 'المعلّمون' },
] as const;

/**
 * Typed as a Record, so adding a scope without a hint fails to compile.
 */
const SCOPE_HINTS: Record<GateSubject, string> = {
  STUDENT: 'بصمات الطلاب — سجل مستقل عن سجل المعلّمين.',
  STAFF: 'بصمات المعلّمين والكادر — سجل مستقل عن سجل الطلاب.',
};

/**
 * Built once when the module loads. The ids are the keys of the event words, which is why a chosen
 * id can be cast back to an event type below.
 */
const DIRECTIONS = Object.entries(eventWords).map(([id, label]) => ({ id, label }));

interface Props {
  filters: LogFilters;
  /**
   * A field present with the value undefined means "clear this filter", whereas an absent field
   * stays as it is. The merge must therefore keep undefined values; a spread does.
   */
  onChange: (change: Partial<LogFilters>) => void;
  /** The name of the device for which the log was opened. */
  deviceName?: string;
}

export function EventFilters({ filters, onChange, deviceName }: Props) {
  // Each date serves as the limit of the other field: with a start of the 10th, the end field gets
  // the 10th as its minimum, and the reverse holds for the start field's maximum.
  const { scope, gradeId, teacher, deviceId, type, fromDate, toDate } = filters;
  const devices = useDeviceChoices();
  const note = [styles.note, { color: theme().ink2 }];
  return (
    <View style={styles.column}>
      <ChoiceChips options={SCOPES} value={scope} onChange={(key) => onChange({ scope: key })} label="السجل" stretch />
      <Text style={note}>{SCOPE_HINTS[scope]}</Text>
      {deviceName && <Text style={note}>{`مُفلتَر مسبقاً على جهاز «${deviceName}»`}</Text>}
      {scope === 'STAFF' ? (
        <TeacherFilterField teacher={teacher} onChange={(chosen) => onChange({ teacher: chosen })} />
      ) : (
        <>
          <GradeChips value={gradeId} onChange={(id) => onChange({ gradeId: id, sectionId: undefined })} />
          {gradeId && (
            <SectionChips
              gradeId={gradeId}
              value={filters.sectionId}
              onChange={(sectionId) => onChange({ sectionId })}
            />
          )}
        </>
      )}
      <ChipRow
        label="الجهاز"
        {...choicesOf(devices, devices.data?.data)}
        value={deviceId}
        onChange={(id) => onChange({ deviceId: id })}
        optional
      />
      <ChipRow
        label="الاتجاه"
        options={DIRECTIONS}
        value={type}
        onChange={(id) => onChange({ type: id as GateEvent['type'] | undefined })}
        optional
      />
      <DateRangeRow>
        <DateField
          label="من تاريخ"
          value={fromDate}
          maxYMD={toDate}
          onChange={(day) => onChange({ fromDate: day })}
          onClear={() => onChange({ fromDate: undefined })}
          testID="gate-log-from"
        />
        <DateField
          label="إلى تاريخ"
          value={toDate}
          minYMD={fromDate}
          onChange={(day) => onChange({ toDate: day })}
          onClear={() => onChange({ toDate: undefined })}
          testID="gate-log-to"
        />
      </DateRangeRow>
    </View>
  );
}

/**
 * Shared by the grade and section chips, which differ in where their options come from.
 */
interface ChipsProps {
  value: string | undefined;
  onChange: (id: string | undefined) => void;
}

/**
 * A component of its own, so the grades are queried when the student filters are shown and not for
 * the staff log.
 */
function GradeChips(props: ChipsProps) {
  const grades = useGrades();
  return <ChipRow label="الصف" {...choicesOf(grades, grades.data)} {...props} optional />;
}

/**
 * Mounted once a grade is chosen, so its query has a grade id to work with.
 */
function SectionChips({ gradeId, ...props }: ChipsProps & { gradeId: string }) {
  const sections = useSections(gradeId);
  return (
    <ChipRow label="الشعبة" {...choicesOf(sections, sections.data)} {...props} emptyText="لا توجد شعب لهذا الصف." />
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  note: { fontSize: 13 },
});
