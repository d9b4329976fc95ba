/*
 * Draws a grade's sections as framed, wrapping pills, each with the name above the student count.
 * A press calls `onOpen` and a long press `onEdit`, both with the whole section, so the parent
 * needs no lookup by id.
 */
import { StyleSheet, View } from 'react-native';

import { font, Text, theme } from '../../../../ui';
import type { Section } from '../../records';
import { FramedPress } from '../FramedPress';

interface Props {
  sections: Section[];
  onOpen: (section: Section) => void;
  onEdit: (section: Section) => void;
}

/** A grade's sections with their student counts. A long press edits a section. */
export function SectionPills({ sections, onOpen, onEdit }: Props) {
  const { ink, ink3 } = theme();
  return (
    <View style={styles.pills}>
      {sections.map((section) => {
        const { id, name } = section;
        // Used for both the visible number and the spoken label, so the two agree. A missing count
        // shows as 0.
        const studentCount = section.studentCount ?? 0;
        return (
          <FramedPress
            key={id}
            testID={`structure-section-${id}`}
            aria-label={`الشعبة ${name}، ${studentCount} طالباً`}
            onPress={() => onOpen(section)}
            onLongPress={() => onEdit(section)}
          >
            <Text numberOfLines={1} style={[styles.name, font(700), { color: ink }]}>
              {name}
            </Text>
            <Text style={[styles.students, { color: ink3 }]}>{studentCount}</Text>
          </FramedPress>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  name: { fontSize: 15 },
  students: { fontSize: 11.5 },
});
