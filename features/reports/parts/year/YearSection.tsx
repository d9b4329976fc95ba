/*
 * Shows one section of a saved year report as a card that opens and closes. The head always shows
 * the number of students and the section's two percentages. Students, the body, is rendered only
 * while the card is open, so closed cards cost little even when sections are large. Everything
 * comes from the section passed in; nothing is loaded on opening.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ltr, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon } from '../../../../ui/icons';
import { spacing, Surface, typography } from '../../kit';
import type { YearReport } from '../../records';
import { attendanceLine, savedPercent } from './texts';

/**
 * Taken from the report's type, so the cards follow any change in its shape.
 */
type Section = YearReport['data']['sections'][number];

/** A collapsible section with its students. */
export function YearSection({ section }: { section: Section }) {
  const { gradeName, name, studentCount, attendance, averagePercent } = section;
  // Each card has its own state and starts closed, so opening one leaves the others as they are.
  const [open, setOpen] = useState(false);
  const { ink, ink2 } = theme();
  return (
    <Surface style={styles.card}>
      <Press
        aria-expanded={open}
        onPress={() => setOpen(!open)}
        style={styles.head}
        testID={`year-section-${section.id}`}
      >
        <View style={styles.words}>
          <Text style={[typography.subtitle, { color: ink }]}>{`${gradeName} · ${name}`}</Text>
          <Text style={[styles.small, { color: ink2 }]}>
            {`${studentCount} طالب · حضور ${ltr(savedPercent(attendance.ratePercent))} · معدّل ${ltr(savedPercent(averagePercent))}`}
          </Text>
        </View>
        <Ionicon name={open ? 'chevron-up' : 'chevron-down'} size={18} color={ink2} />
      </Press>
      {open && <Students section={section} />}
    </Surface>
  );
}

/**
 * The teachers and the section's attendance come first, then a row for each student. Inside the
 * rows, attendance and averagePercent are the student's own and hide the section's attendance of
 * the same name.
 */
function Students({ section: { attendance, teachers, students } }: { section: Section }) {
  const { ink, ink2, line } = theme();
  // Two teachers give "A (x، y) · B (z)". Without teachers the result is an empty string, which is
  // falsy, so the text below falls back to saying that nobody is assigned.
  const names = teachers.map(({ fullName, subjects }) => `${fullName} (${subjects.join('، ')})`).join(' · ');
  return (
    <View style={[styles.body, { borderTopColor: line }]}>
      <Text style={[typography.caption, { color: ink }]}>{attendanceLine(attendance)}</Text>
      <Text style={[styles.small, { color: ink2 }]}>{`الأساتذة: ${names || 'لا إسناد تدريس'}`}</Text>
      {students.length === 0 && (
        <Text style={[typography.caption, { color: ink2 }]}>لا طلاب مسجّلين في هذه الشعبة.</Text>
      )}
      {students.map(({ id, fullName, academicNumber, attendance, averagePercent }) => (
        <View key={id} style={[styles.student, { borderTopColor: line }]}>
          <View style={styles.words}>
            <Text style={[typography.body, { color: ink }]}>{fullName}</Text>
            <Text style={[styles.small, { color: ink2 }]}>{academicNumber}</Text>
          </View>
          <Text style={[styles.attendance, { color: ink2 }]}>{savedPercent(attendance.ratePercent)}</Text>
          <Text style={[styles.average, { color: ink }]}>{savedPercent(averagePercent)}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * The card has no padding because the head brings its own; this way the whole top of the card, up
 * to its edges, reacts to a press. The body has no top margin, as the head's padding already
 * leaves the gap.
 */
const styles = StyleSheet.create({
  card: { padding: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, padding: spacing.md },
  words: { flex: 1, minWidth: 0 },
  small: { fontSize: 12 },
  body: { gap: spacing.sm, margin: spacing.md, marginTop: 0, paddingTop: spacing.sm, borderTopWidth: 1 },
  student: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingTop: spacing.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  // Wide enough for "66.67%", so that the figures stand under each other.
  attendance: { ...typography.caption, minWidth: 54 },
  average: { ...typography.body, minWidth: 66, fontWeight: '800' },
});
