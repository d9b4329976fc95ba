/*
 * Draws a line chart of a student's monthly averages, with a legend whose chips switch lines off
 * and on. The lines are worked out from the marks at each render, and only the ids of the hidden
 * ones are kept as state. Chart and chips read the same list of lines and the same ids, so they
 * can't disagree.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { StudentMark } from '../../../features/students/records';
import { Glass, LegendChip, LineChart, SectionHeader, Text, theme } from '../../../ui';
import { subjectColor } from '../../../ui/student';
import { subjectMonthlyTrend, type TrendLine } from './marks';

const colorOf = ({ id, isAverage }: TrendLine) => (isAverage ? theme().ink : subjectColor(id));

/** The monthly averages as a chart. Hidden if all marks are from the same month. */
export function TrendCard({ grades }: { grades: StudentMark[] }) {
  // Ids instead of positions, so a choice stays with its subject when new marks change the order
  // of the lines.
  const [hiddenIds, setHiddenIds] = useState<string[]>([]);
  const { labels, series } = subjectMonthlyTrend(grades);
  // A single month would give each line just one point. This return must stay below useState,
  // because hooks have to run in the same order at each render.
  if (labels.length < 2) return null;

  const toggle = (id: string) =>
    setHiddenIds((before) => (before.includes(id) ? before.filter((hidden) => hidden !== id) : [...before, id]));
  return (
    <>
      <SectionHeader title="اتجاه المعدّل حسب المادة" />
      <Glass padded style={styles.card}>
        <LineChart
          height={170}
          // The chart draws from right to left, so the values are reversed to make time run from left to right.
          labels={[...labels].reverse()}
          series={series.map((line) => ({
            label: line.label,
            values: [...line.points].reverse(),
            color: colorOf(line),
            hidden: hiddenIds.includes(line.id),
          }))}
        />
        <View style={styles.chips}>
          {series.map((line) => (
            <LegendChip
              key={line.id}
              color={colorOf(line)}
              label={line.label}
              off={hiddenIds.includes(line.id)}
              onPress={() => toggle(line.id)}
            />
          ))}
        </View>
        <Text style={[styles.hint, { color: theme().ink3 }]}>اضغط أي مادة لإخفائها أو إظهارها</Text>
      </Glass>
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 14 },
  hint: { fontSize: 12 },
});
