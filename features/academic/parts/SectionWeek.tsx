/*
 * Shows the weekly timetable of one section and offers the actions on its lessons. The lessons
 * come from a query for `sectionId`, pass through `Loaded` to the `WeekBoard`, and a pressed
 * lesson comes back to `askWhatToDo`. Adding, editing and changing the section are handed to the
 * caller, while deletion is carried out here.
 */
import { StyleSheet } from 'react-native';

import { formatTime12, formatTimeRange } from '../../../core/dates';
import { strings } from '../../../core/text/strings';
import { dayName, type DayOfWeek } from '../../../core/weekdays';
import { font, Icon, Screen, showAppAlert, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { Loaded } from '../../../ui/lists';
import { useClassSchedule, useDeleteClassSchedule } from '../queries';
import type { ClassScheduleEntry } from '../records';
import { confirmDeletion } from '../../../ui/overlays';
import { YearScopeBar } from '../YearScopeBar';
import { WeekBoard } from '../WeekBoard';

/**
 * `label` is only displayed; `sectionId` alone decides which lessons are loaded, so the caller has
 * to keep the two in step.
 */
interface Props {
  sectionId: string;
  label: string;
  onChangeSection: () => void;
  onAdd: (day: DayOfWeek) => void;
  onEdit: (entry: ClassScheduleEntry) => void;
}

/** One section's lessons, where they are added, changed and deleted. */
export function SectionWeek({ sectionId, label, onChangeSection, onAdd, onEdit }: Props) {
  const lessons = useClassSchedule({ sectionId });
  // `mutateAsync` returns a promise, unlike `mutate`, so the callback below can hand the outcome
  // of the deletion to `confirmDeletion`.
  const { mutateAsync: deleteEntry } = useDeleteClassSchedule();

  // Opens a menu for the pressed lesson, with its day and time under the subject, since a subject
  // can occur several times a week.
  const askWhatToDo = (entry: ClassScheduleEntry) => {
    const { id, subject, startTime, endTime } = entry;
    const day = dayName(entry.dayOfWeek);
    const question = `حذف حصة "${subject.name}" (${day} ${formatTime12(startTime)})؟ سجلات الحضور تبقى محفوظة.`;
    showAppAlert(subject.name, `${day} · ${formatTimeRange(startTime, endTime)}`, [
      { text: strings.common.edit, onPress: () => onEdit(entry) },
      {
        text: strings.common.delete,
        style: 'destructive',
        // Choosing delete only opens a second question. The request is sent from the callback, so
        // nothing is deleted by the first press.
        onPress: () => confirmDeletion('تأكيد الحذف', question, () => deleteEntry(id)),
      },
      { text: strings.common.cancel, style: 'cancel' },
    ]);
  };

  const { ink, ink3, primaryText } = theme();
  return (
    <Screen scroll onRefresh={lessons.refetch}>
      <YearScopeBar forEditing />
      <Press testID="schedule-change-section" onPress={onChangeSection} style={styles.crumb}>
        <Icon name="chevR" size={18} color={primaryText} />
        <Text style={[styles.label, font(700), { color: ink }]}>{label}</Text>
        <Text style={[styles.change, { color: primaryText }]}>تغيير الشعبة</Text>
      </Press>
      <Loaded query={lessons}>
        {(entries) => <WeekBoard entries={entries} onEntry={askWhatToDo} onAdd={onAdd} />}
      </Loaded>
      <Text style={[styles.footnote, { color: ink3 }]}>اضغط مادة لتعديلها أو حذفها، و«+» لإضافة حصة في يومها.</Text>
    </Screen>
  );
}

/**
 * `alignSelf` keeps the pressable line as wide as its content, so the empty space beside it
 * doesn't change the section.
 */
const styles = StyleSheet.create({
  crumb: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 6, minHeight: 44 },
  label: { fontSize: 15 },
  change: { fontSize: 12 },
  footnote: { fontSize: 11.5, textAlign: 'center' },
});
