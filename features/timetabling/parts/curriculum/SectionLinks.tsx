/*
 * Loads the sections of one grade and shows a chip for each, which opens that section's own
 * curriculum.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../../../core/http/errors';
import { Chip, colors, FailureLine, Text, typography } from '../../../../ui';
import { useSections } from '../../../academic/queries';
import type { TimetablingScreenProps } from '../../routes';

/** Links to the curriculum of the grade's sections, which can override the grade's. */
export function SectionLinks({ gradeId }: { gradeId: string }) {
  // Typed as the navigation of the `Curriculum` screen, so route names and params are checked; the
  // component has to be rendered inside that stack.
  const navigation = useNavigation<TimetablingScreenProps<'Curriculum'>['navigation']>();
  // The empty default hides the row while loading, just as for a grade without sections. The error
  // is tested first, or a failed request would look like an empty grade.
  const { data: sections = [], error } = useSections(gradeId);
  if (error) return <FailureLine text={getErrorMessage(error)} />;
  if (sections.length === 0) return null;
  return (
    <View style={styles.row}>
      <Text style={styles.label}>منهاج خاص بشعبة:</Text>
      {sections.map(({ id, name }) => (
        <Chip
          key={id}
          label={name}
          aria-label={`منهاج الشعبة ${name}`}
          onPress={() => navigation.navigate('SectionCurriculum', { sectionId: id, sectionName: name })}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  label: { ...typography.caption, color: colors.textMuted },
});
