/*
 * Renders the top of the session list: four totals, an optional button for adding an extra
 * session, and the filter chips. The selected filter belongs to the caller; a tap only reports the
 * chip's key through onFilter, and the highlight moves when the new value comes back as a prop.
 * Whether the user may edit is read from the presence of onAddExtra.
 */
import { StyleSheet, View } from 'react-native';

import { readable, theme } from '../../../core/theme/engine';
import { Chip, ChipScroller, font, Glass, ltr, Notice, Text } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import type { TeacherPayrollMonth } from '../records';
import { SESSION_FILTERS, type SessionFilter } from '../sessions';

interface Props {
  /**
   * Typed through the month's record, so a change to the totals there shows up here as a type
   * error.
   */
  sessions: TeacherPayrollMonth['summary']['sessions'];
  filter: SessionFilter;
  onFilter: (filter: SessionFilter) => void;
  /** Undefined for people who may only read. */
  onAddExtra?: () => void;
}

/** The totals of counted and excluded sessions, and the filter. */
export function SessionsHead({ sessions, filter, onFilter, onAddExtra }: Props) {
  const { success, danger, warning, ink, primaryText, glassLine } = theme();
  // Without onAddExtra both the button and the notice about sessions without evidence disappear,
  // since the notice asks for an action that a reader can't take. The notice also needs at least
  // one such session, while the tile shows its figure even at 0.
  return (
    <>
      <View style={styles.stats}>
        <MiniStat label="محتسبة" value={sessions.counted} color={success} />
        <MiniStat label="مستبعدة" value={sessions.excluded} color={danger} />
        <MiniStat label="إضافية" value={ltr(`+${sessions.extra}`)} color={ink} />
        <MiniStat label="بلا توثيق" value={sessions.noEvidence} color={warning} />
      </View>
      {onAddExtra && sessions.noEvidence > 0 && (
        <Notice tone="warning">
          جلساتٌ بلا توثيق بصمة تُحتسب افتراضاً — الأستاذ غير مربوط بجهاز البصمة أو لم يُشتقّ دوامه. استبعد منها ما لم ينعقد
          فعلاً.
        </Notice>
      )}
      {onAddExtra && (
        <Press onPress={onAddExtra} style={[styles.add, { borderColor: glassLine }]} testID="payroll-add-extra">
          <Ionicon name="add-circle-outline" size={18} color={primaryText} />
          <Text style={[styles.addLabel, { color: primaryText }]}>جلسة إضافية (تعويض أو بديل)</Text>
        </Press>
      )}
      <ChipScroller>
        {SESSION_FILTERS.map(({ key, label }) => (
          <Chip
            key={key}
            label={label}
            active={key === filter}
            onPress={() => onFilter(key)}
            testID={`payroll-filter-${key}`}
          />
        ))}
      </ChipScroller>
    </>
  );
}

/**
 * Takes text as well as numbers because the extra total carries a sign: 3 is passed as +3, wrapped
 * in ltr so that the sign keeps its side in right-to-left text.
 */
const MiniStat = ({ label, value, color }: { label: string; value: number | string; color: string }) => (
  <Glass style={styles.stat}>
    <Text style={[styles.figure, font(700, 'display'), { color: readable(color) }]}>{value}</Text>
    <Text numberOfLines={1} style={[styles.label, { color: theme().ink2 }]}>
      {label}
    </Text>
  </Glass>
);

/**
 * In stat, flex 1 with minWidth 0 gives the four tiles equal widths and lets them shrink below the
 * width of their labels, which are cut to one line.
 */
const styles = StyleSheet.create({
  stats: { flexDirection: 'row', gap: 8 },
  stat: { flex: 1, minWidth: 0, alignItems: 'center', paddingVertical: 10, paddingHorizontal: 4 },
  figure: { fontSize: 20 },
  label: { fontSize: 11.5 },
  add: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: 14,
  },
  addLabel: { fontSize: 14, fontWeight: '700' },
});
