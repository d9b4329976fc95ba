/*
 * Edits the time windows in which a teacher is available and the limits on periods per day and
 * working days. All inputs change one form copy through a single change helper, and the figures at
 * the top are computed from that copy, so they follow each edit before it is saved. Windows are
 * validated on every render to mark the faulty rows, and again when saving. An empty list of
 * windows means that the teacher is available all the time, and a null limit means none.
 */
import { StyleSheet, View } from 'react-native';

import { Explained } from '../../../core/http/errors';
import { closeScreen } from '../../../core/navigation';
import { useAttempt } from '../../../core/useAttempt';
import { usePlace } from '../../../core/usePlace';
import { Button, colors, FailureLine, Screen, Text, typography } from '../../../ui';
import { allOf, Loaded } from '../../../ui/lists';
import { availabilityToEdit, fullDayWindow, limitOptions, validateWindows } from '../availability';
import { AvailabilityFigures } from '../parts/availability/AvailabilityFigures';
import { TimeWindowRow } from '../parts/availability/TimeWindowRow';
import { InlineSelect } from '../parts/InlineSelect';
import { SkeletonRows } from '../parts/Skeletons';
import { TextCheckbox } from '../parts/TextCheckbox';
import { useFormCopy } from '../parts/useFormCopy';
import {
  m12Keys,
  useCanEditTimetable,
  useTeacherAvailability,
  useTimetableSettings,
  useUpdateTeacherAvailability,
} from '../queries';
import type { AvailabilityBody } from '../records';
import type { TimetablingScreenProps } from '../routes';
import { availableSlotsOf } from '../school';

/** A teacher's availability and limits, compared with their assigned lessons. */
export function TeacherAvailabilityEditScreen({
  navigation,
  route,
}: TimetablingScreenProps<'TeacherAvailabilityEdit'>) {
  const { teacherId } = route.params;
  const canEdit = useCanEditTimetable();
  // Kept apart from the form because the name and the assigned load are shown but not edited.
  const teacher = useTeacherAvailability(teacherId);
  const form = useFormCopy(teacher, availabilityToEdit, m12Keys.teacher(teacherId));
  const { mutateAsync: update } = useUpdateTeacherAvailability(teacherId);
  const rememberPlace = usePlace();

  // Gets the copy as an argument, so that the windows checked are the very ones sent.
  const [save, isSaving, error] = useAttempt(async (copy: AvailabilityBody) => {
    // Throws before any request, so nothing is sent while a window has a fault. The button is
    // disabled in that case too, but this check holds for every caller of save.
    if (validateWindows(copy.windows).some(Boolean)) throw new Explained('صحّح النوافذ المميّزة بالأحمر قبل الحفظ.');
    // Remembered before the request, so that isLeft below can tell whether the person moved away
    // while it ran.
    const place = rememberPlace();
    const close = () => closeScreen(navigation);
    // A failure here skips the closing and the success message, so the screen stays open with the
    // edits in place.
    await update(copy);
    // Once the place has been left, the screen closes without waiting for an answer. Otherwise it
    // closes when the message's button is pressed.
    if (place.isLeft()) close();
    place.tell('تم الحفظ', 'حُدّث توفّر الأستاذ.', [{ text: 'حسناً', onPress: close }]);
  });

  // allOf joins both queries because the form can't be drawn without the settings: they bound the
  // limits, supply the full-day window and enter into the count of available periods.
  return (
    <Screen scroll isForm>
      <Loaded
        query={allOf({ settings: useTimetableSettings(), form: form.reading })}
        waiting={<SkeletonRows rows={6} height={56} />}
      >
        {({ settings, form: { copy } }) => {
          const { windows, maxPeriodsPerDay, maxWorkingDays } = copy;
          // Merges the changed fields over the current copy: change({ maxWorkingDays: 4 }) leaves
          // the windows and the daily limit as they are.
          const change = (changes: Partial<AvailabilityBody>) => form.change({ ...copy, ...changes });
          // Runs parallel to windows: faults[1] belongs to windows[1]. Anything that reorders or
          // filters one list must not reuse the other.
          const faults = validateWindows(windows);
          // Not stored anywhere, but derived from the list. Ticking the box therefore empties the
          // windows, and unticking it starts with one full-day window. Removing the last window
          // also brings the teacher back to always available.
          const isAlwaysFree = windows.length === 0;
          return (
            <>
              <AvailabilityFigures
                name={teacher.data?.teacherName ?? ''}
                load={teacher.data?.assignedLoad ?? 0}
                available={availableSlotsOf(copy, settings)}
              />
              <TextCheckbox
                label="متوفّر كل الأيام كاملةً"
                checked={isAlwaysFree}
                disabled={!canEdit}
                onToggle={() => change({ windows: isAlwaysFree ? [fullDayWindow(settings)] : [] })}
              />
              {!isAlwaysFree && (
                <>
                  <Text style={styles.divider}>── أو حدّد نوافذ التوفّر ──</Text>
                  {windows.map((window, index) => (
                    <TimeWindowRow
                      key={index}
                      window={window}
                      settings={settings}
                      error={faults[index]}
                      onChange={(changed) =>
                        change({ windows: windows.map((other, place) => (place === index ? changed : other)) })
                      }
                      onRemove={
                        canEdit ? () => change({ windows: windows.filter((_, place) => place !== index) }) : undefined
                      }
                    />
                  ))}
                  {canEdit && (
                    <Button
                      label="＋ إضافة نافذة"
                      variant="secondary"
                      onPress={() => change({ windows: [...windows, fullDayWindow(settings)] })}
                    />
                  )}
                  <Text style={styles.hint}>يُسمح بعدة نوافذ لليوم الواحد (صباحية ومسائية مثلاً).</Text>
                </>
              )}
              <LimitRow
                label="حد أقصى للحصص في اليوم"
                value={maxPeriodsPerDay}
                most={settings.periodsPerDay}
                disabled={!canEdit}
                onChange={(limit) => change({ maxPeriodsPerDay: limit })}
              />
              <LimitRow
                label="حد أقصى لأيام الحضور"
                value={maxWorkingDays}
                most={settings.workingDays.length}
                disabled={!canEdit}
                onChange={(limit) => change({ maxWorkingDays: limit })}
              />
              <FailureLine text={error} />
              {canEdit && (
                <Button
                  label={isSaving ? 'جارٍ الحفظ…' : 'حفظ التوفّر'}
                  disabled={isSaving || faults.some(Boolean)}
                  onPress={() => void save(copy)}
                />
              )}
            </>
          );
        }}
      </Loaded>
    </Screen>
  );
}

interface LimitProps {
  label: string;
  /** Null means no limit. */
  value: number | null;
  /**
   * Upper bound for the options: the periods of a day or the number of working days, both from the
   * settings.
   */
  most: number;
  disabled: boolean;
  onChange: (limit: number | null) => void;
}

function LimitRow({ label, value, most, disabled, onChange }: LimitProps) {
  // The select works with numbers, so 0 stands for no limit inside it. Null is shown as 0, and
  // choosing 0 reports null, while 4 passes unchanged both ways. This keeps a 0, which would read
  // as no lessons at all, out of the form.
  return (
    <View style={styles.limit}>
      <Text style={styles.label}>{label}</Text>
      <InlineSelect
        title={label}
        value={value ?? 0}
        options={limitOptions(most)}
        disabled={disabled}
        onChange={(limit) => onChange(limit === 0 ? null : limit)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  divider: { ...typography.caption, textAlign: 'center', color: colors.textFaint },
  hint: { ...typography.caption, color: colors.textMuted },
  limit: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  label: { ...typography.body, flexShrink: 1, color: colors.text },
});
