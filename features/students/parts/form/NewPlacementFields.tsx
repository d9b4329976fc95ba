/*
 * Chooses the grade, the section and the status for a student who is being enrolled. The section
 * field appears only after a grade is chosen, and asks for the sections of that grade in the given
 * year. A new choice of grade resets the section in the same change, so the form never pairs a
 * grade with a section picked for another. The choices are kept in the form of the parent.
 */
import { ltr } from '../../../../core/text/arabic';
import { ChoiceChips, choicesOf, FormSection, SelectField } from '../../../../ui/formkit';
import { FieldFrame } from '../../../../ui/inputs';
import { useGrades, useSectionsOfYear } from '../../../academic/queries';
import type { NewStudentForm } from '../../newStudentForm';
import { STATUSES } from '../../labels';

interface Props {
  form: NewStudentForm;
  onChange: (changes: Partial<NewStudentForm>) => void;
  /** The year whose sections are offered; undefined for the active year. */
  year: { id: string; name: string } | undefined;
}

/** The grade, section and status of a new student. */
export function NewPlacementFields({ form, onChange, year }: Props) {
  const { gradeId, sectionId, status } = form;
  const grades = useGrades();
  // Copied first, because sort works in place and would reorder the data held by the query. The
  // value stays undefined until the grades arrive, which keeps "not loaded" apart from an empty
  // list.
  const byOrder = grades.data && [...grades.data].sort((a, b) => a.order - b.order);
  return (
    <FormSection title="التسجيل الأكاديمي">
      <SelectField
        label="الصف"
        placeholder="اختر الصف"
        searchable
        {...choicesOf(grades, byOrder, 'تعذّر تحميل الصفوف. تحقّق من اتصال الخادم وأعد المحاولة.')}
        emptyText="لا توجد صفوف مضافة بعد. أضفها من الإدارة الأكاديمية أولاً."
        value={gradeId}
        onChange={(picked) => onChange({ gradeId: picked, sectionId: null })}
      />
      {gradeId && (
        <SectionSelect
          gradeId={gradeId}
          year={year}
          value={sectionId}
          onChange={(picked) => onChange({ sectionId: picked })}
        />
      )}
      <FieldFrame kind="form" label="الحالة">
        <ChoiceChips
          label="الحالة"
          options={STATUSES}
          value={status}
          onChange={(picked) => onChange({ status: picked })}
          stretch
          testID="student-status"
        />
      </FieldFrame>
    </FormSection>
  );
}

interface SectionProps extends Pick<Props, 'year'> {
  gradeId: string;
  value: string | null;
  /**
   * Gets a section and never null; here only a choice of grade sets the section back to null.
   */
  onChange: (sectionId: string) => void;
}

/**
 * A component of its own, because a hook can't be called conditionally: this way the sections are
 * read only once there is a grade.
 */
function SectionSelect({ gradeId, year, value, onChange }: SectionProps) {
  const sections = useSectionsOfYear(year?.id, gradeId);
  // The year is named only when one was passed, so the user sees that the sections aren't those of
  // the active year. Otherwise the hint begins with its general part.
  const ofYear = year ? `الشعب من السنة ${ltr(year.name)}. ` : '';
  return (
    <SelectField
      label="الشعبة (اختياري)"
      hint={`${ofYear}اتركها فارغة لإسناد الطالب لشعبة لاحقًا من إدارة الطلاب.`}
      placeholder="بدون شعبة"
      searchable
      {...choicesOf(sections, sections.data, 'تعذّر تحميل الشعب.')}
      emptyText="لا توجد شعب لهذا الصف"
      value={value}
      onChange={onChange}
    />
  );
}
