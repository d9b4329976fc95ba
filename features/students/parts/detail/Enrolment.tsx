/*
 * Shows the academic number, the grade and the section of a student, and the status if it isn't
 * active. The number is a button that copies itself and confirms this with a check mark and a
 * short text. Whether it was just copied is state of that button alone, so the rest of the card
 * isn't drawn again for it.
 */
import { setStringAsync } from 'expo-clipboard';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { ltr } from '../../../../core/text/arabic';
import { readable, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon } from '../../../../ui/icons';
import { Badge, InfoRow } from '../../../../ui/student';
import type { Student } from '../../records';
import { MISSING, STATUS_META } from '../../labels';
import { Section } from './Section';

export function Enrolment({ student }: { student: Student }) {
  const { academicNumber, grade, section, status } = student;
  // Also decides which row closes the card: the section row for an active student, otherwise the
  // status row below it.
  const isActive = status === 'ACTIVE';
  return (
    <Section title="التسجيل الأكاديمي">
      <InfoRow label="الرقم الأكاديمي" valueNode={<CopiedNumber number={academicNumber} />} />
      <InfoRow label="الصف" value={grade?.name ?? MISSING} />
      <InfoRow label="الشعبة" value={section?.name ?? 'لم تُسنَد بعد'} last={isActive} />
      {!isActive && <InfoRow label="الحالة" valueNode={<Badge {...STATUS_META[status]} />} last />}
    </Section>
  );
}

/** Copies the number to the clipboard when pressed, and confirms it for a moment. */
function CopiedNumber({ number }: { number: string }) {
  const [copied, setCopied] = useState(false);
  const { ink, ink3, success } = theme();
  const color = readable(success);

  // A rejected call and a result of false end alike, without a confirmation. The number is copied
  // as stored, not in the form that ltr gives it for display.
  const copy = async () => {
    // Browsers may deny access to the clipboard.
    if (!(await setStringAsync(number).catch(() => false))) return;
    setCopied(true);
    // Each press starts its own timer. After presses at 0 and 1000 ms the confirmation goes at
    // 1500 ms, and the second timer then changes nothing.
    setTimeout(() => setCopied(false), 1500);
  };
  return (
    <Press aria-label={`نسخ الرقم الأكاديمي ${number}`} onPress={() => void copy()} style={styles.number}>
      <Text style={[styles.digits, { color: ink }]}>{ltr(number)}</Text>
      <Ionicon name={copied ? 'checkmark' : 'copy-outline'} size={16} color={copied ? color : ink3} />
      {copied && (
        <Text aria-live="polite" style={{ color }}>
          تم النسخ
        </Text>
      )}
    </Press>
  );
}

/**
 * The button is at least 44 high, and the margins take 8 off above and below, so it needs only 28
 * in the row.
 */
const styles = StyleSheet.create({
  // A touch area of full height, without making the row higher.
  number: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, marginVertical: -8 },
  digits: { fontWeight: '600' },
});
