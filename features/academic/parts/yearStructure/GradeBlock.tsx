/*
 * Draws one grade of the year's structure: its name and counts, buttons to add a section and to
 * edit the grade, and its sections as pills. Opening or editing goes straight to navigation, while
 * adding a section is handed to the parent with the grade.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { DButton, font, IconButton, Text, theme } from '../../../../ui';
import { ChalkRule } from '../../../../ui/chalk';
import type { Grade, Section } from '../../records';
import { useAcademicNavigation } from '../../routes';
import { SectionPills } from './SectionPills';

interface Props {
  grade: Grade;
  /** Already sorted. */
  sections: Section[];
  /**
   * Replaces the counts with "…", since an empty list would otherwise claim that the grade has no
   * sections this year. Sections that are already there are still drawn.
   */
  loading: boolean;
  /**
   * Takes the grade as an argument, so a parent can give the same function to all its blocks. A
   * new function on each render would defeat the `memo`.
   */
  onAddSection: (grade: Grade) => void;
}

/** A grade with its sections in the shown year. */
export const GradeBlock = memo(function GradeBlock({ grade, sections, loading, onAddSection }: Props) {
  const navigation = useAcademicNavigation();
  const { ink, ink3 } = theme();
  return (
    <View testID={`structure-grade-${grade.id}`} style={styles.block}>
      <View style={styles.header}>
        <View style={styles.heading}>
          <Text role="heading" numberOfLines={1} style={[styles.name, font(700), { color: ink }]}>
            {grade.name}
          </Text>
          <Text style={[styles.counts, { color: ink3 }]}>{loading ? '…' : countsOf(sections)}</Text>
        </View>
        <DButton
          testID={`structure-add-section-${grade.id}`}
          label="شعبة"
          icon="plus"
          variant="soft"
          small
          onPress={() => onAddSection(grade)}
        />
        <IconButton
          icon="edit"
          accessibilityLabel={`تعديل ${grade.name}`}
          onPress={() => navigation.navigate('EditGrade', { item: grade })}
        />
      </View>
      <ChalkRule color={ink} opacity={0.22} />
      {sections.length > 0 && (
        <SectionPills
          sections={sections}
          onOpen={(section) => navigation.navigate('SectionDetail', { item: section })}
          onEdit={(section) => navigation.navigate('EditSection', { item: section })}
        />
      )}
    </View>
  );
});

/**
 * Two sections, one with 20 students and one without a count, give "2 شعب · 20 طالباً".
 */
function countsOf(sections: Section[]) {
  if (sections.length === 0) return 'لا شعب في هذه السنة';
  // A missing count adds 0. Without the fallback a single one would turn the whole sum into NaN.
  const students = sections.reduce((sum, { studentCount }) => sum + (studentCount ?? 0), 0);
  return `${sections.length} شعب · ${students} طالباً`;
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  heading: { flex: 1 },
  name: { fontSize: 16 },
  counts: { fontSize: 12 },
});
