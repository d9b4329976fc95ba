/*
 * Lays out the subjects and the teachers of a saved year report as two titled tables. Both
 * exported components turn their records into the same lines of four strings and leave the drawing
 * to one shared private table. Numbers become text before they get there, so the table needs no
 * knowledge of percentages, counts or missing averages.
 */
import { StyleSheet, View } from 'react-native';

import { Text, theme } from '../../../../ui';
import { SectionLabel, spacing, Surface, typography } from '../../kit';
import type { YearReport } from '../../records';
import { savedPercent } from './texts';

type Data = YearReport['data'];

export const YearSubjects = ({ subjects }: Pick<Data, 'subjects'>) => (
  <Table
    title="المواد"
    none="لا مواد مُقيَّمة هذه السنة."
    lines={subjects.map(({ id, name, assessmentsCount, gradesCount, averagePercent }) => ({
      id,
      name,
      note: `${assessmentsCount} تقييم · ${gradesCount} علامة`,
      value: savedPercent(averagePercent),
    }))}
  />
);

/**
 * The default covers a report saved without teachers: it shows the empty text, where `map` on
 * undefined would throw. Two assignments give a note like "A — X · B — Y"; none at all gives an
 * empty note, which the table leaves out.
 */
export const YearTeachers = ({ teachers = [] }: Pick<Data, 'teachers'>) => (
  <Table
    title="إسنادات التدريس"
    none="لا إسنادات تدريس هذه السنة."
    lines={teachers.map(({ id, fullName, assignments, lessonsCount }) => ({
      id,
      name: fullName,
      note: assignments.map(({ sectionLabel, subjectName }) => `${sectionLabel} — ${subjectName}`).join(' · '),
      value: `${lessonsCount} حصة`,
    }))}
  />
);

interface TableProps {
  title: string;
  /** Shown if there are no lines. */
  none: string;
  /**
   * `id` becomes the React key of the row, so it must be unique within one table.
   */
  lines: { id: string; name: string; note: string; value: string }[];
}

/**
 * The empty text and the rows depend on the same array, so just one of them appears. `!!note`
 * makes a boolean of the string, because React Native refuses a bare string, even an empty one,
 * outside a text element.
 */
function Table({ title, none, lines }: TableProps) {
  const { ink, ink2, line } = theme();
  return (
    <Surface style={styles.card}>
      <SectionLabel>{title}</SectionLabel>
      {lines.length === 0 && <Text style={[typography.caption, { color: ink2 }]}>{none}</Text>}
      {lines.map(({ id, name, note, value }) => (
        <View key={id} style={[styles.row, { borderTopColor: line }]}>
          <View style={styles.words}>
            <Text style={[typography.body, { color: ink }]}>{name}</Text>
            {!!note && <Text style={[styles.note, { color: ink2 }]}>{note}</Text>}
          </View>
          <Text style={[styles.value, { color: ink }]}>{value}</Text>
        </View>
      ))}
    </Surface>
  );
}

/**
 * `flex: 1` with `minWidth: 0` lets long names wrap in the space that is left, so they don't push
 * the value off the row.
 */
const styles = StyleSheet.create({
  card: { gap: spacing.sm },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingTop: spacing.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, minWidth: 0 },
  note: { fontSize: 12 },
  value: { ...typography.body, fontWeight: '800' },
});
