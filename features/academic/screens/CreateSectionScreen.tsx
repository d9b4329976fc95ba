/*
 * A form for a section: its name, grade, academic year and optional capacity. The route's item, or
 * a preset grade, seeds the fields, and the year can settle itself when just one is active. The
 * capacity stays text until it is read into a part of the request. The body exists only when all
 * of these are valid, and without it nothing can be saved.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { latinDigits } from '../../../core/text/arabic';
import { choicesOf, FormScreen, SelectField, TextField, useSaveRecord, useStored } from '../../../ui/formkit';
import { useAcademicYears, useCreateSection, useCurrentSection, useGrades, useUpdateSection } from '../queries';
import type { Section } from '../records';
import type { AcademicAdminRoutes } from '../routes';

type Props = NativeStackScreenProps<AcademicAdminRoutes, 'CreateSection' | 'EditSection'>;
type Params = { item?: Section; presetGradeId?: string };

export function CreateSectionScreen({ route }: Props) {
  const { item: opened, presetGradeId }: Params = route.params ?? {};
  const item = useCurrentSection(opened);
  const [name, setName] = useStored(item?.name ?? '');
  const [gradeId, setGradeId] = useStored(item?.gradeId ?? presetGradeId);
  const [chosenYearId, setChosenYearId] = useStored(item?.academicYearId);
  // Kept as typed. A capacity of null or undefined becomes an empty field, not the word "null".
  const [capacity, setCapacity] = useStored(String(item?.capacity ?? ''));

  const grades = useGrades();
  const years = useAcademicYears();
  const activeYears = years.data?.filter(({ isActive }) => isActive) ?? [];
  // A section of an archived year stays in it.
  const ownYear = years.data?.filter(({ id, isActive }) => id === item?.academicYearId && !isActive) ?? [];
  // A sole active year is used without being stored, so it appears once the years have loaded and
  // gives way to any choice. With two active years nothing is preselected and the user has to
  // choose.
  const academicYearId = chosenYearId ?? (activeYears.length === 1 ? activeYears[0]?.id : undefined);

  const { save, ...saving } = useSaveRecord(useCreateSection(), useUpdateSection(), item?.id);
  const limit = readCapacity(capacity);
  // `limit` is an object even for an empty field, so having no limit passes this check, while text
  // that isn't a capacity makes it undefined and blocks the form.
  const section =
    name.trim() && gradeId && academicYearId && limit
      ? { name: name.trim(), gradeId, academicYearId, ...limit }
      : undefined;

  return (
    <FormScreen {...saving} disabled={!section} onSubmit={() => section && void save(section)}>
      <TextField label="الاسم" value={name} onChangeText={setName} />
      <SelectField label="الصف" {...choicesOf(grades, grades.data)} value={gradeId} onChange={setGradeId} />
      <SelectField
        label="السنة الدراسية"
        {...choicesOf(years, [...activeYears, ...ownYear])}
        value={academicYearId}
        onChange={setChosenYearId}
      />
      <TextField label="السعة (اختياري)" keyboardType="numeric" value={capacity} onChangeText={setCapacity} />
    </FormScreen>
  );
}

/** The capacity as the request needs it: without a value for no limit. Undefined if the text isn't a valid capacity. */
function readCapacity(text: string): { capacity?: number } | undefined {
  if (!text.trim()) return { capacity: undefined };
  // `Number` reads only Latin digits, so others are converted first. "30" gives 30, while "0",
  // "2.5" and "abc", which becomes NaN, are refused.
  const capacity = Number(latinDigits(text));
  return Number.isSafeInteger(capacity) && capacity >= 1 ? { capacity } : undefined;
}
