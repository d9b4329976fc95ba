/*
 * Lists the sections in order of the chosen metric, with a bar and a percentage for each, and
 * names the sections without students underneath. The order and the value both come from the
 * dashboard helpers, called with the same metric, so the figure in a row is the one it was ranked
 * by. Pressing a row opens the section's detail screen with the metric and filters shown here.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { num, pct } from '../../core/figures';
import { openRoute, useAppNavigation } from '../../core/navigation';
import { shortSectionLabel } from '../../features/academic/rules';
import type { FigurePeriod } from '../../features/reports/records';
import { font, HatchBar, Text, theme } from '../../ui';
import { Press } from '../../ui/board';
import { ChalkRule } from '../../ui/chalk';
import { metricValue, rankedSections, type SectionMetric, type SectionRow } from './dashboard';

/** The params of the section detail screen. */
export type SectionDetailParams = Pick<SectionRow, 'sectionId' | 'sectionName' | 'gradeName'> & {
  /**
   * Decides which list the detail screen draws: assessments for 'grades', subjects for the others.
   */
  metric: SectionMetric;
  /**
   * When this is left out, the detail screen uses 'all'.
   */
  period?: FigurePeriod;
  assessmentTypeId?: string;
  typeName?: string | null;
};

interface Props {
  sections: SectionRow[];
  metric: SectionMetric;
  /**
   * The filters behind the given figures. They do not affect the ranking and are only passed on to
   * the detail screen.
   */
  shown: Pick<SectionDetailParams, 'period' | 'assessmentTypeId' | 'typeName'>;
}

const titleOf = ({ gradeName, sectionName }: SectionRow) => shortSectionLabel(gradeName, sectionName);

export function RankedSections({ sections, metric, shown }: Props) {
  const navigation = useAppNavigation();
  const { ink, ink2, ink3, line } = theme();
  // Matches a count of exactly 0. The names are joined into one closing line, which is left out
  // when there are none.
  const empty = sections.filter(({ studentCount }) => studentCount === 0);
  // Copies just the three identifying fields from the row, not its figures, because the detail
  // screen runs its own query and could otherwise be handed outdated numbers.
  const open = ({ sectionId, sectionName, gradeName }: SectionRow) => {
    const params: SectionDetailParams = { sectionId, sectionName, gradeName, metric, ...shown };
    openRoute(navigation, 'AdminSectionDetail', params);
  };
  return (
    <View>
      {rankedSections(sections, metric).map((row, index) => (
        <Fragment key={row.sectionId}>
          {index > 0 && <ChalkRule color={ink} opacity={0.12} />}
          <RankedRow row={row} place={index + 1} value={metricValue(row, metric)} onPress={() => open(row)} />
        </Fragment>
      ))}
      {empty.length > 0 && (
        <Text style={[styles.empty, { color: ink3, borderColor: line }]}>
          <Text style={{ color: ink2 }}>شعب بلا طلاب: </Text>
          {empty.map(titleOf).join('، ')}
        </Text>
      )}
    </View>
  );
}

interface RowProps {
  row: SectionRow;
  /**
   * Counted from 1, as it is the list index plus one.
   */
  place: number;
  value?: number | null;
  onPress: () => void;
}

/**
 * Draws one pressable row. Screen readers get the title and value as the label, with the teacher
 * and student count as the hint.
 */
function RankedRow({ row, place, value, onPress }: RowProps) {
  // Missing values are told apart by a loose comparison with null, so 0 counts as a real result.
  // The highlight needs both a value and a place of 3 or better: a section in second place without
  // a value stays faint, and so does the one in fourth with a value.
  const { ink, ink3, primary, primaryText, primarySoft, secondaryText } = theme();
  const title = titleOf(row);
  // Carries its own separator, so a section without a teacher starts directly with the student
  // count.
  const teacher = row.teacherName ? `أ. ${row.teacherName} · ` : '';
  const detail = `${teacher}${num(row.studentCount)} طالباً`;
  return (
    <Press
      role="button"
      aria-label={`${title}، ${pct(value)}`}
      accessibilityHint={detail}
      onPress={onPress}
      pressedStyle={{ backgroundColor: primarySoft }}
      style={styles.row}
      testID={`ranked-${row.sectionId}`}
    >
      <Text style={[styles.place, font(700, 'display'), { color: value != null && place <= 3 ? secondaryText : ink3 }]}>
        {place}
      </Text>
      <View style={styles.main}>
        <View style={styles.head}>
          <Text style={[styles.title, { color: ink }]} numberOfLines={1}>
            {title}
          </Text>
          <Text style={[styles.value, font(700, 'display'), { color: value == null ? ink3 : primaryText }]}>
            {pct(value)}
          </Text>
        </View>
        <HatchBar pct={value} color={primary} track={ink} height={12} />
        <Text style={[styles.detail, { color: ink3 }]} numberOfLines={1}>
          {detail}
        </Text>
      </View>
    </Press>
  );
}

/**
 * The minimum width of the place keeps titles aligned between one-digit and two-digit places as
 * long as the digits fit in it. The main column takes the rest, and a long title shrinks to leave
 * room for the percentage.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  place: { minWidth: 26, fontSize: 24, textAlign: 'center' },
  main: { flex: 1, gap: 5 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  title: { flexShrink: 1, fontSize: 14.5, fontWeight: '700' },
  value: { fontSize: 16 },
  detail: { fontSize: 11.5 },
  empty: { marginTop: 8, paddingTop: 10, borderTopWidth: 1, borderStyle: 'dashed', fontSize: 12 },
});
