import { StyleSheet, View } from 'react-native';

import { font, Text, theme } from '../../../../ui';
import { FramedPress } from '../FramedPress';
import { describeSection, NAME_TEXT, type SectionPillsProps, STUDENTS_TEXT } from './sectionPillParts';

/** A grade's sections with their numbers of students. A long press edits one. */
export function SectionPills({ sections, onOpen, onEdit }: SectionPillsProps) {
  const { ink, ink3 } = theme();
  return (
    <View style={styles.pills}>
      {sections.map((section) => (
        <FramedPress
          key={section.id}
          testID={`structure-section-${section.id}`}
          aria-label={describeSection(section)}
          onPress={() => onOpen(section)}
          onLongPress={() => onEdit(section)}
        >
          <Text numberOfLines={1} style={[NAME_TEXT, font(700), { color: ink }]}>
            {section.name}
          </Text>
          <Text style={[STUDENTS_TEXT, { color: ink3 }]}>{section.studentCount ?? 0}</Text>
        </FramedPress>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
});
