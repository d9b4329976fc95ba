/*
 * Lets the user pick a section in two steps below a bar that changes the viewed year. The parent
 * owns the section, while the grade is kept here, because a section alone is enough to derive it.
 * Each change is reported as a pair of section and grade.
 */
import { useState } from 'react';

import { choicesOf, SelectField } from '../../ui/formkit';
import { useGrades, useSections } from './queries';
import { YearScopeBar } from './YearScopeBar';

interface Props {
  sectionId: string | undefined;
  /** Gets `undefined` as the section after another grade or year was chosen. */
  onChange: (sectionId: string | undefined, gradeId: string | undefined) => void;
}

/** Selects a section of the viewed year: first its grade, then the section. */
export function SectionFields({ sectionId, onChange }: Props) {
  const [chosenGradeId, setChosenGradeId] = useState<string>();
  const grades = useGrades();
  const everySection = useSections();
  // A grade chosen here wins. Until then it is looked up from the given section, and stays
  // undefined while the sections are loading.
  const gradeId = chosenGradeId ?? everySection.data?.find(({ id }) => id === sectionId)?.gradeId;
  const sections = useSections(gradeId);
  return (
    <>
      <YearScopeBar forEditing onChange={() => onChange(undefined, gradeId)} />
      <SelectField
        label="الصف"
        searchable
        {...choicesOf(grades, grades.data)}
        value={gradeId}
        onChange={(id) => {
          // The section is cleared in the same step, since the old one belongs to the former
          // grade.
          setChosenGradeId(id);
          onChange(undefined, id);
        }}
        emptyText="لا توجد صفوف — أنشئ صفاً أولاً من شاشة «الصفوف»."
      />
      <SelectField
        label="الشعبة"
        searchable
        {...(gradeId ? choicesOf(sections, sections.data) : { options: [] })}
        value={sectionId}
        onChange={(id) => onChange(id, gradeId)}
        emptyText={gradeId ? 'لا توجد شعب لهذا الصف' : 'اختر الصف أولاً'}
      />
    </>
  );
}
