/*
 * Lets the person pick the section whose weekly timetable is to be shown. The grades and sections
 * come in as finished lists, are joined by `gradesWithSections`, and each section becomes a framed
 * word under its grade. Pressing a word reports the section's id through `onChoose`; nothing about
 * the choice is kept here.
 */
import { StyleSheet, View } from 'react-native';

import { EmptyNote, font, Screen, Text, theme } from '../../../ui';
import { ChalkRule } from '../../../ui/chalk';
import type { Grade, Section } from '../records';
import { gradesWithSections } from '../rules';
import { YearScopeBar } from '../YearScopeBar';
import { FramedPress } from './FramedPress';

interface Props {
  grades: Grade[];
  sections: Section[];
  onChoose: (sectionId: string) => void;
}

/** Every section of the year, grouped by grade. */
export function SectionChooser({ grades, sections, onChoose }: Props) {
  const { ink, secondary } = theme();
  // Grades without sections are dropped, so no heading stands above an empty row. It also makes
  // the empty note appear when grades exist but none has a section: three grades and no sections
  // give zero choices.
  const choices = gradesWithSections(grades, sections).filter((row) => row.sections.length > 0);
  return (
    <Screen scroll>
      <YearScopeBar forEditing />
      <Text role="heading" style={[styles.question, font(700, 'display'), { color: ink }]}>
        برنامج أي شعبة؟
      </Text>
      {choices.length === 0 && <EmptyNote icon="grid" text="لا شعب في هذه السنة — أضفها من «السنة وصفوفها»." />}
      {choices.map(({ grade, sections: gradesSections }) => (
        <View key={grade.id} style={styles.grade}>
          <Text style={[styles.gradeName, font(700), { color: secondary }]}>{grade.name}</Text>
          <ChalkRule color={ink} opacity={0.18} />
          <View style={styles.words}>
            {gradesSections.map(({ id, name }) => (
              <SectionWord key={id} id={id} name={name} onPress={() => onChoose(id)} />
            ))}
          </View>
        </View>
      ))}
    </Screen>
  );
}

/**
 * The visible text is the bare section name, so the spoken label adds that pressing opens its
 * timetable. The `testID` uses the id, since sections of different grades may share a name.
 */
function SectionWord({ id, name, onPress }: Pick<Section, 'id' | 'name'> & { onPress: () => void }) {
  return (
    <FramedPress testID={`schedule-section-${id}`} aria-label={`برنامج الشعبة ${name}`} onPress={onPress}>
      <Text style={[styles.sectionName, font(700), { color: theme().ink }]}>{name}</Text>
    </FramedPress>
  );
}

const styles = StyleSheet.create({
  question: { fontSize: 18 },
  grade: { gap: 8 },
  gradeName: { fontSize: 14.5 },
  words: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  sectionName: { fontSize: 15 },
});
