/*
 * Lets a user view the school's time settings and, with the right to edit, change and save them.
 * Loaded hands over two versions: the record as it was read and the copy being edited. The fields
 * call change, which replaces the copy, and the button passes that copy to save. There a check in
 * the app comes first, then the update, then a reset that merges the fresh record with whatever
 * was typed in the meantime.
 */
import { StyleSheet, View } from 'react-native';

import { Explained } from '../../../core/http/errors';
import { latinDigits } from '../../../core/text/arabic';
import { useAttempt } from '../../../core/useAttempt';
import { usePlace } from '../../../core/usePlace';
import { DAY_NAMES_AR, type DayOfWeek } from '../../../core/weekdays';
import { Button, Chip, colors, FailureLine, Screen, Text, typography } from '../../../ui';
import { TextField, withLaterFields } from '../../../ui/formkit';
import { FieldFrame } from '../../../ui/inputs';
import { Loaded } from '../../../ui/lists';
import { BreaksEditor } from '../parts/settings/BreaksEditor';
import { PeriodsPreview } from '../parts/settings/PeriodsPreview';
import { SkeletonRows } from '../parts/Skeletons';
import { useFormCopy } from '../parts/useFormCopy';
import { typedDigits } from '../parts/typedDigits';
import { m12Keys, useCanEditTimetable, useTimetableSettings, useUpdateTimetableSettings } from '../queries';
import type { TimetableSettings } from '../records';
import { settingsError, settingsToEdit, toggledDay } from '../settingsForm';

/**
 * The numeric settings that numberField can edit; their text goes through typedDigits before it
 * enters the copy.
 */
type NumberName = 'periodDurationMinutes' | 'periodsPerDay' | 'defaultMaxSubjectPerDay';

/** The working days, the periods and the breaks between them. */
export function TimetableSettingsScreen() {
  const canEdit = useCanEditTimetable();
  const form = useFormCopy(useTimetableSettings(), settingsToEdit, m12Keys.settings);
  const { mutateAsync: update, allInDoubt } = useUpdateTimetableSettings();
  const rememberPlace = usePlace();

  // The button passes the copy in, so the function keeps the values from the moment of the press
  // even if the form changes during the update. A fault found by settingsError is thrown before
  // anything is sent, and its text appears in the FailureLine.
  const [save, isSaving, error] = useAttempt(async (copy: TimetableSettings) => {
    const fault = settingsError(copy);
    if (fault) throw new Explained(fault);
    const place = rememberPlace();
    await update(copy);
    // Three versions meet here: the fresh record, the form as it is now and the copy that was
    // sent. A field that differs between the last two was typed during the save and must survive.
    // If 5 periods were sent and the duration was then changed to 40, the form shows 5 and 40
    // afterwards.
    form.reset((fresh, latest) => withLaterFields(fresh, latest, copy));
    place.tell('تم الحفظ', 'حُدّثت الإعدادات الزمنية وأُعيد اشتقاق الخانات.');
  });

  return (
    <Screen scroll isForm>
      <Loaded query={form.reading} waiting={<SkeletonRows rows={6} height={64} />}>
        {({ record, copy }) => {
          // Spreading over the copy keeps the order of its keys, on which the JSON comparison
          // below depends: in another order, equal settings would count as changed.
          const change = (changes: Partial<TimetableSettings>) => form.change({ ...copy, ...changes });
          // After a lost answer the server may have what was sent, even if the old settings are typed back.
          const isChanged = allInDoubt.length > 0 || JSON.stringify(settingsToEdit(record)) !== JSON.stringify(copy);
          // The copy holds a number, so the field shows what typedDigits made of the input, not
          // the raw text. Lower limits are left to settingsError on saving, because a value may be
          // too small while it is still being typed.
          const numberField = (label: string, name: NumberName, hint?: string) => (
            <TextField
              label={label}
              hint={hint}
              value={String(copy[name])}
              onChangeText={(text) => change({ [name]: typedDigits(text) })}
              keyboardType="number-pad"
              maxLength={3}
              editable={canEdit}
            />
          );
          // The slot count follows the copy while the user types: 5 days of 7 periods give 35.
          // PeriodsPreview gets the record instead, so its times change when a new record arrives.
          return (
            <>
              <FieldFrame kind="form" label="أيام الدوام">
                <View style={[styles.days, !canEdit && styles.dimmed]}>
                  {DAY_NAMES_AR.map((name, index) => {
                    // The position in the array is the number of the day, with 0 for Sunday, so
                    // the names must stay in that order.
                    const day = index as DayOfWeek;
                    return (
                      <Chip
                        key={name}
                        label={name}
                        active={copy.workingDays.includes(day)}
                        onPress={canEdit ? () => change({ workingDays: toggledDay(copy.workingDays, day) }) : undefined}
                      />
                    );
                  })}
                </View>
              </FieldFrame>
              <TextField
                label="بداية الدوام"
                hint="بصيغة 24 ساعة، مثل 08:00"
                placeholder="08:00"
                value={copy.dayStartTime}
                onChangeText={(text) => change({ dayStartTime: latinDigits(text) })}
                keyboardType="numbers-and-punctuation"
                maxLength={5}
                editable={canEdit}
              />
              {numberField('مدة الحصة (دقيقة)', 'periodDurationMinutes')}
              {numberField('عدد الحصص في اليوم', 'periodsPerDay')}
              {numberField(
                'الحد اليومي الافتراضي للمادة',
                'defaultMaxSubjectPerDay',
                'يُستعمل كقيمة ابتدائية لكل مادة في شاشة المنهاج.',
              )}
              <FieldFrame kind="form" label="الاستراحات">
                <BreaksEditor
                  breaks={copy.breaks}
                  periodsPerDay={copy.periodsPerDay}
                  editable={canEdit}
                  onChange={(breaks) => change({ breaks })}
                />
              </FieldFrame>
              <Text style={styles.slots}>{copy.workingDays.length * copy.periodsPerDay} خانة أسبوعياً</Text>
              <FailureLine text={error} />
              {canEdit && (
                <Button
                  label={isSaving ? 'جارٍ الحفظ…' : 'حفظ الإعدادات'}
                  disabled={isSaving || !isChanged}
                  onPress={() => void save(copy)}
                />
              )}
              <PeriodsPreview settings={record} />
            </>
          );
        }}
      </Loaded>
    </Screen>
  );
}

const styles = StyleSheet.create({
  days: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  dimmed: { opacity: 0.6 },
  slots: { ...typography.subtitle, color: colors.text },
});
