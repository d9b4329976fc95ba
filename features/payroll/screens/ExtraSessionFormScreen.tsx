/*
 * Collects a date, a number of sessions and a reason, and sends them for one teacher through
 * useAddExtraSessions. The screen holds the three values, and one hint derived from them decides
 * both what the user is told and whether the button works. On submit they go to save from
 * useSaveAndLeave, which also supplies the sending state and the error that FormPage shows. The
 * teacher comes from the route; without a name there, the name card is left out.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { todayYMD } from '../../../core/dates';
import { useSuggested } from '../../../core/useSuggested';
import { useToday } from '../../../core/useToday';
import { Card, font, Screen, Text, theme, typography } from '../../../ui';
import { Press } from '../../../ui/board';
import { DateField, FormPage, TextField, useSaveAndLeave } from '../../../ui/formkit';
import { Ionicon, type IoniconName } from '../../../ui/icons';
import { DetailRow } from '../../../ui/money';
import { useAddExtraSessions } from '../queries';
import type { PayrollRoutes } from '../routes';

/**
 * Reaching this disables the add button, which is what keeps the count from going higher on this
 * screen.
 */
const MOST_SESSIONS = 10;
/**
 * Limits the text as typed, before the spaces at its ends are trimmed for saving.
 */
const REASON_MAX_LENGTH = 300;

/** Adds sessions that aren't in the timetable, such as make-up lessons. */
export function ExtraSessionFormScreen({ route }: NativeStackScreenProps<PayrollRoutes, 'ExtraSessionForm'>) {
  const { teacherId, fullName } = route.params;
  // Compared with today as text further down, so '2026-05-02' counts as later than '2026-05-01'.
  // An empty date blocks the form; a future one only shows a note under the field.
  const [date, setDate] = useSuggested(todayYMD);
  // Starts at the lowest allowed value. The remove button is disabled at 1, so zero sessions can't
  // be chosen.
  const [count, setCount] = useState(1);
  const [reason, setReason] = useState('');
  const today = useToday();
  const { mutateAsync } = useAddExtraSessions(teacherId, fullName);
  const { save, isSubmitting, error } = useSaveAndLeave(mutateAsync);
  // The first unmet need wins, so a missing date hides a missing reason. A reason made of spaces
  // trims to an empty string and still blocks. Since disabled is taken from this value, undefined
  // is what lets the form be sent.
  const hint = !date ? 'اختر تاريخ الجلسة.' : !reason.trim() ? 'اكتب سبب الجلسة — يظهر للأستاذ بجانبها.' : undefined;
  return (
    <Screen padded={false} edges={['left', 'right']}>
      <FormPage
        hint={hint}
        failure={error}
        submitLabel={count === 1 ? 'إضافة الجلسة' : `إضافة ${count} جلسات`}
        onSubmit={() => void save({ date, count, reason: reason.trim() })}
        disabled={!!hint}
        sending={isSubmitting}
        submitTestID="extra-submit"
      >
        {fullName && (
          <Card>
            <DetailRow label="الأستاذ" value={fullName} />
          </Card>
        )}
        <Card style={styles.card}>
          <DateField
            label="تاريخ الجلسة"
            value={date}
            onChange={setDate}
            invalid={!date}
            hint={
              date > today
                ? 'تاريخ مستقبلي: تُحفظ الجلسة الآن ولا تدخل راتب الأستاذ ولا الصرف إلا حين يحلّ يومها.'
                : undefined
            }
          />
          <Text style={[typography.caption, { color: theme().ink2 }]}>عدد الجلسات</Text>
          <View style={styles.stepper}>
            <Step
              icon="add"
              label="زيادة"
              disabled={count >= MOST_SESSIONS}
              onPress={() => setCount(count + 1)}
              testID="extra-plus"
            />
            <Text
              aria-live="polite"
              style={[styles.count, font(700, 'display'), { color: theme().ink }]}
              testID="extra-count"
            >
              {count}
            </Text>
            <Step
              icon="remove"
              label="إنقاص"
              disabled={count <= 1}
              onPress={() => setCount(count - 1)}
              testID="extra-minus"
            />
          </View>
          <TextField
            label="السبب"
            multiline
            maxLength={REASON_MAX_LENGTH}
            placeholder="مثال: حصة تعويضية عن عطلة الخميس"
            value={reason}
            onChangeText={setReason}
            testID="extra-reason"
          />
        </Card>
      </FormPage>
    </Screen>
  );
}

interface StepProps {
  icon: IoniconName;
  /**
   * The button shows an icon alone, so this is the name that a screen reader gives it.
   */
  label: string;
  disabled: boolean;
  onPress: () => void;
  testID: string;
}

/**
 * The parent owns the count and its limits; this only passes the press on. The icon color depends
 * on disabled, while the border is the same in both states.
 */
function Step({ icon, label, disabled, onPress, testID }: StepProps) {
  const { primaryText, ink3, glassLine } = theme();
  return (
    <Press
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      style={[styles.step, { borderColor: glassLine }]}
      testID={testID}
    >
      <Ionicon name={icon} size={22} color={disabled ? ink3 : primaryText} />
    </Press>
  );
}

const styles = StyleSheet.create({
  card: { gap: 14 },
  stepper: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 20 },
  step: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: 24 },
  count: { minWidth: 44, fontSize: 26, textAlign: 'center' },
});
