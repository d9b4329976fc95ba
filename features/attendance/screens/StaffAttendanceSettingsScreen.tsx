/*
 * Loads the stored rules and edits them in one form. Only the fields that were touched are kept in
 * state; they are laid over the stored values on each render. Validity is worked out from the
 * merged values, and a save sends them all together. After a successful save the touched fields
 * are dropped, unless something was changed in the meantime.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAttempt } from '../../../core/useAttempt';
import { usePlace } from '../../../core/usePlace';
import { showFailure } from '../../../core/writes/news';
import { FailureLine, Notice, SectionLabel } from '../../../ui';
import { ChoiceChips, FormScreen, TextField, TimeField } from '../../../ui/formkit';
import { FieldFrame } from '../../../ui/inputs';
import { Loaded } from '../../../ui/lists';
import { isBetween, wholeNumber, wholeOrZero } from '../wholeNumbers';
import { useStaffAttendanceSettings, useUpdateStaffAttendanceSettings } from '../queries';
import type { StaffAttendanceSettings } from '../records';

/**
 * Chips need text keys, so the yes-or-no setting is translated to 'work' or 'rest' when shown and
 * back to a boolean when chosen.
 */
const FREE_DAY = [
  { key: 'rest', label: 'راحة' },
  { key: 'work', label: 'دوام' },
] as const;

/** The rules for teachers' attendance that don't follow from the timetable. */
export function StaffAttendanceSettingsScreen() {
  const settings = useStaffAttendanceSettings();
  return <Loaded query={settings}>{(stored) => <SettingsForm stored={stored} />}</Loaded>;
}

/**
 * Numbers become text here because the fields must also be able to hold unfinished or invalid
 * input. They are parsed again for the checks and the save.
 */
const fieldsOf = (stored: StaffAttendanceSettings) => ({
  tolerance: String(stored.lateToleranceMinutes),
  isWorkday: stored.dayWithoutClassesIsWorkday,
  startTime: stored.fallbackStartTime,
  endTime: stored.fallbackEndTime,
  pinStart: String(stored.staffPinRangeStart),
});

function SettingsForm({ stored }: { stored: StaffAttendanceSettings }) {
  const update = useUpdateStaffAttendanceSettings();
  const rememberPlace = usePlace();
  // Empty means nothing has been touched. A field that isn't in here follows the stored settings,
  // even if those are loaded again while the form is open.
  const [changed, setChanged] = useState<Partial<ReturnType<typeof fieldsOf>>>({});
  const { tolerance, isWorkday, startTime, endTime, pinStart } = { ...fieldsOf(stored), ...changed };
  // Builds on the latest state, so two changes in quick succession both survive. Each call also
  // makes a new object, which the comparison after a save depends on.
  const change = (changes: typeof changed) => setChanged((others) => ({ ...others, ...changes }));

  // The times are compared as text, which is right only for zero-padded 24-hour times: "08:00"
  // comes before "14:30", but "9:00" would not. Equal times don't count as ordered, and neither
  // does a missing one.
  const isOrdered = !!startTime && !!endTime && startTime < endTime;
  // An empty tolerance counts as 0 and may be saved. There is no upper limit here, unlike the 240
  // minutes for lessons.
  const isToleranceValid = isBetween(wholeOrZero(tolerance), 0);
  // An empty PIN is NaN instead of 0, so it fails this check and has to be filled in.
  const isPinValid = isBetween(wholeNumber(pinStart), 1);
  // The hours only block saving while their fields are visible. On a day of rest nobody could see
  // or correct them.
  const canSave = isToleranceValid && isPinValid && (!isWorkday || isOrdered);
  // The function uses the values of the render in which the save began, so what is sent and the
  // `changed` compared below belong together.
  const [save, saving, error] = useAttempt(async () => {
    const place = rememberPlace();
    try {
      await update.mutateAsync({
        lateToleranceMinutes: wholeOrZero(tolerance),
        dayWithoutClassesIsWorkday: isWorkday,
        // Hidden fields can't be corrected. If their hours are invalid they are left out, and the server keeps its own.
        ...(isOrdered && { fallbackStartTime: startTime, fallbackEndTime: endTime }),
        staffPinRangeStart: wholeNumber(pinStart),
      });
      // Compares by identity: any edit during the save has made a new object. In that case all
      // touched fields are kept, including those just sent, and the form goes on showing what was
      // typed.
      setChanged((latest) => (latest === changed ? {} : latest));
      place.tell(
        'حُفظت الإعدادات',
        'لا تُطبَّق على الأيام الماضية تلقائياً — استخدم «إعادة اشتقاق» في سجل دوام المعلّمين لكل يوم تريد إعادة حسابه.',
      );
    } catch (failure) {
      showFailure('تعذّر الحفظ', failure);
      // Thrown again so that `useAttempt` learns of the failure too. If it ended here, the attempt
      // would look like a success.
      throw failure;
    }
  });
  return (
    <FormScreen
      submitLabel="حفظ الإعدادات"
      error={error}
      isSubmitting={saving}
      disabled={!canSave}
      onSubmit={() => void save()}
    >
      <Notice>
        دوام المعلّم يُحسَب من جدول حصصه: أول حصة في اليوم هي وقت البدء، وآخر حصة وقت الانتهاء. الإعدادات أدناه تُكمّل ما لا
        يوفّره الجدول.
      </Notice>
      <SectionLabel>التأخير</SectionLabel>
      <TextField
        label="دقائق التسامح"
        hint="تُحتسَب بعد وقت أول حصة قبل اعتبار المعلّم متأخراً. صفر = أي دقيقة بعد بدء الحصة تأخير."
        value={tolerance}
        onChangeText={(text) => change({ tolerance: text })}
        keyboardType="number-pad"
        invalid={!isToleranceValid}
        testID="staff-tolerance"
      />
      <SectionLabel>اليوم بلا حصص</SectionLabel>
      <FieldFrame
        kind="form"
        label="حكم اليوم الذي لا حصص فيه للمعلّم"
        hint={
          isWorkday
            ? 'يُعَدّ دواماً كاملاً بأوقات الاحتياط أدناه — من لا يبصم يُسجَّل غائباً.'
            : 'يُعَدّ راحةً: لا يُسجَّل حضوراً ولا غياباً (الافتراضي).'
        }
      >
        <ChoiceChips
          label="حكم اليوم الذي لا حصص فيه للمعلّم"
          options={FREE_DAY}
          value={isWorkday ? 'work' : 'rest'}
          onChange={(key) => change({ isWorkday: key === 'work' })}
          stretch
          testID="free-day"
        />
      </FieldFrame>
      {isWorkday && (
        <>
          <View style={styles.row}>
            <View style={styles.cell}>
              <TimeField
                label="من"
                value={startTime}
                onChange={(time) => change({ startTime: time })}
                testID="fallback-start"
              />
            </View>
            <View style={styles.cell}>
              <TimeField
                label="إلى"
                value={endTime}
                onChange={(time) => change({ endTime: time })}
                testID="fallback-end"
              />
            </View>
          </View>
          <FailureLine text={startTime && endTime && !isOrdered ? 'وقت النهاية يجب أن يكون بعد وقت البداية.' : null} />
        </>
      )}
      <SectionLabel>جهاز البصمة</SectionLabel>
      <TextField
        label="أول رقم (PIN) للموظّفين"
        hint="نطاق محجوز يفصل أرقام الموظّفين عن أرقام الطلاب على شاشة الجهاز. تغييره لا يُعيد ترقيم من رُبط فعلاً."
        value={pinStart}
        onChangeText={(text) => change({ pinStart: text })}
        keyboardType="number-pad"
        invalid={!isPinValid}
        testID="staff-pin-start"
      />
    </FormScreen>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 12 }, cell: { flex: 1, minWidth: 0 } });
