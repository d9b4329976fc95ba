/*
 * Shows the value of a mark as the label of its rating, or as score and maximum when ratingDisplay
 * finds none.
 */
import { StyleSheet } from 'react-native';

import { LeftToRight } from '../../../core/platform/LeftToRight';
import { useRatingScale } from '../../../features/assessments/queries';
import { ratingDisplay } from '../../../features/assessments/rules';
import type { StudentMark } from '../../../features/students/records';
import { font, Tag, Text, theme } from '../../../ui';

/** "18/20", or the label of a rating. */
export function MarkValue({ grade, small }: { grade: StudentMark; small?: boolean }) {
  const rating = ratingDisplay(grade, useRatingScale());
  const { ink, ink3 } = theme();
  if (rating) return <Tag label={rating.label} />;
  // In the right-to-left layout the two texts of this row would otherwise swap places, with the
  // maximum first. Number drops trailing zeros from a decimal text: "18.50" becomes 18.5.
  return (
    <LeftToRight style={styles.score}>
      <Text style={[small ? styles.small : styles.large, font(700, 'display'), { color: ink }]}>
        {Number(grade.score)}
      </Text>
      <Text style={[styles.max, { color: ink3 }]}>{`/${Number(grade.assessment.maxScore)}`}</Text>
    </LeftToRight>
  );
}

const styles = StyleSheet.create({
  score: { flexDirection: 'row', alignItems: 'baseline' },
  large: { fontSize: 19 },
  small: { fontSize: 14 },
  max: { fontSize: 12 },
});
