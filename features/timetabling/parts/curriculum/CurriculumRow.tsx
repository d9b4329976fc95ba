/*
 * Edits the weekly lessons, the daily cap and the permission for double lessons of one subject.
 * The parent owns the load: each control sends back a whole new one, and the row redraws from what
 * returns. `children` and `note` let a screen add its own content without changing the row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { colors, SectionCard, Text, TextInput, typography } from '../../../../ui';
import type { SubjectLoad } from '../../records';
import { withValidDoubleSessions } from '../../school';
import { InlineSelect } from '../InlineSelect';
import { TextCheckbox } from '../TextCheckbox';
import { typedDigits } from '../typedDigits';

/**
 * The select offers nothing outside 1 to 4; a stored cap beyond that would show as «—».
 */
const DAILY_CAPS = [1, 2, 3, 4].map((value) => ({ value, label: String(value) }));

/**
 * Generic so that a load with more fields than `SubjectLoad` keeps them: `onChange` spreads the
 * old load and returns the same type.
 */
interface Props<Load extends SubjectLoad> {
  subject: { subjectName: string; subjectColor: string | null };
  load: Load;
  editable: boolean;
  onChange: (load: Load) => void;
  doublesLabel: string;
  /** Shown under the subject's name. */
  note?: string;
  /**
   * Changes only the card's colours, to set an overridden subject apart.
   */
  isException?: boolean;
  children?: ReactNode;
}

/** The number of weekly lessons of one subject, with its limits. */
export function CurriculumRow<Load extends SubjectLoad>(props: Props<Load>) {
  const { subject, load, editable, onChange, doublesLabel, note, isException, children } = props;
  const { subjectName, subjectColor } = subject;
  // Double lessons need a cap of at least 2, so the checkbox is locked below that. Going from 2 to
  // 1 with the box ticked would leave a tick nobody could clear, which is why a new cap passes
  // through `withValidDoubleSessions`. The weekly number passes through `typedDigits` on each
  // keystroke, and `maxLength` stops it at three digits.
  const { weeklyPeriods, maxPerDay, allowDoubleSessions } = load;
  return (
    <SectionCard style={[styles.card, isException && styles.exception]}>
      <View style={styles.line}>
        <View style={[styles.bar, { backgroundColor: subjectColor ?? colors.textFaint }]} />
        <View style={styles.names}>
          <Text style={styles.name} numberOfLines={1}>
            {subjectName}
          </Text>
          {note && <Text style={styles.note}>{note}</Text>}
        </View>
        <TextInput
          accessibilityLabel={`الحصص الأسبوعية — ${subjectName}`}
          value={String(weeklyPeriods)}
          onChangeText={(text) => onChange({ ...load, weeklyPeriods: typedDigits(text) })}
          keyboardType="number-pad"
          maxLength={3}
          editable={editable}
          selectTextOnFocus
          style={styles.weekly}
        />
      </View>
      <View style={styles.line}>
        <Text style={styles.note}>الحد اليومي</Text>
        <InlineSelect
          title={`الحد اليومي — ${subjectName}`}
          minWidth={64}
          value={maxPerDay}
          options={DAILY_CAPS}
          disabled={!editable}
          onChange={(cap) => onChange(withValidDoubleSessions({ ...load, maxPerDay: cap }))}
        />
        <TextCheckbox
          label={doublesLabel}
          checked={allowDoubleSessions}
          disabled={!editable || maxPerDay < 2}
          onToggle={() => onChange({ ...load, allowDoubleSessions: !allowDoubleSessions })}
        />
      </View>
      {children}
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  exception: { backgroundColor: colors.primarySoft, borderColor: colors.primaryBorder },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  bar: { width: 4, height: 28, borderRadius: 2 },
  names: { flex: 1, minWidth: 0 },
  name: { ...typography.subtitle, color: colors.text },
  note: { ...typography.caption, color: colors.textMuted },
  weekly: { width: 64, height: 44, borderWidth: 1, borderColor: colors.border, fontSize: 16, textAlign: 'center' },
});
