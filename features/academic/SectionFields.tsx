import { useState } from 'react';

import { SelectField } from '../../ui/formkit';
import { useGrades, useSections } from './queries';
import { choicesOf } from '../../ui/formkit/choicesOf';

interface Props {
  sectionId: string | undefined;
  /** Without an id when another grade was chosen, and with it no section yet. */
  onChange: (sectionId: string | undefined) => void;
}

/** Chooses a section of the viewed year by way of its grade. */
export function SectionFields({ sectionId, onChange }: Props) {
  const [chosenGradeId, setChosenGradeId] = useState<string>();
  const grades = useGrades();
  const everySection = useSections();
  const gradeId = chosenGradeId ?? everySection.data?.find(({ id }) => id === sectionId)?.gradeId;
  const sections = useSections(gradeId);
  return (
    <>
      <SelectField
        label="الصف"
        searchable
        {...choicesOf(grades, grades.data)}
        value={gradeId}
        onChange={(id) => {
          setChosenGradeId(id);
          onChange(undefined);
        }}
      />
      <SelectField
        label="الشعبة"
        searchable
        {...(gradeId ? choicesOf(sections, sections.data) : { options: [] })}
        value={sectionId}
        onChange={onChange}
        emptyText={gradeId ? 'لا توجد شعب لهذا الصف' : 'اختر الصف أولاً'}
      />
    </>
  );
}
