/*
 * Shows one subject with its average and a progress bar, and lists its marks once the header is
 * pressed. Each card keeps its own open state, so several can be open at the same time. The list
 * is mounted only while the card is open, which means that closing it also forgets whether all
 * marks were shown.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { StudentMark } from '../../../features/students/records';
import { font, Icon, ltr, ProgressBar, Row, Text, TextLink, theme } from '../../../ui';
import { Press, RowContent } from '../../../ui/board';
import { formatDate, subjectColor } from '../../../ui/student';
import { MarkValue } from './MarkValue';
import { levelLabel, type SubjectGroup } from './marks';

const FIRST_SHOWN = 4;

/** A subject with its average. Pressing it expands the marks. */
export function SubjectCard({ group: { id, name, pct, grades } }: { group: SubjectGroup }) {
  const [isOpen, setIsOpen] = useState(false);
  const { ink, ink3 } = theme();
  // The average is compared with null, so that 0 still gets a level. For null the array holds
  // false, which the filter removes, and no separator is left behind.
  const line = [`${grades.length} تقييم`, pct !== null && levelLabel(pct)].filter(Boolean).join(' · ');
  return (
    <View>
      <Press style={styles.head} aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)}>
        <RowContent
          title={name}
          subtitle={line}
          trailing={
            <View style={styles.end}>
              <Text style={[styles.percent, font(700, 'display'), { color: ink }]}>
                {pct === null ? '—' : ltr(`${pct}%`)}
              </Text>
              <Icon name={isOpen ? 'chevD' : 'chevL'} size={16} color={ink3} />
            </View>
          }
        />
      </Press>
      <ProgressBar pct={pct ?? 0} color={subjectColor(id)} style={styles.bar} />
      {isOpen && <Marks grades={grades} />}
    </View>
  );
}

function Marks({ grades }: { grades: StudentMark[] }) {
  const [showsAll, setShowsAll] = useState(false);
  // Keeps the order of the group. Four marks all show without a link; of five, four show, and the
  // link names the total, 5, and not the one left over.
  const shown = showsAll ? grades : grades.slice(0, FIRST_SHOWN);
  return (
    <View style={styles.marks}>
      {shown.map((grade) => (
        <AssessmentRow key={grade.id} grade={grade} />
      ))}
      {grades.length > FIRST_SHOWN && (
        <View style={styles.more}>
          <TextLink
            label={showsAll ? 'عرض أقل' : `عرض الكل (${grades.length})`}
            onPress={() => setShowsAll(!showsAll)}
          />
        </View>
      )}
    </View>
  );
}

/**
 * The subject is not repeated here, as the header of the card names it. The type of the assessment
 * takes its place beside the date.
 */
const AssessmentRow = ({ grade }: { grade: StudentMark }) => (
  <Row
    title={grade.assessment.title}
    subtitle={`${grade.assessment.assessmentType.name} · ${formatDate(grade.assessment.date)}`}
    trailing={<MarkValue grade={grade} small />}
  />
);

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingTop: 11,
    paddingBottom: 8,
  },
  end: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  percent: { fontSize: 17 },
  bar: { marginHorizontal: 14, marginBottom: 12 },
  marks: { paddingBottom: 8 },
  more: { alignItems: 'center', paddingVertical: 10 },
});
