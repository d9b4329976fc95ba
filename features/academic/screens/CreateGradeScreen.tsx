/*
 * Creates a grade or renames one, with the name taken from a fixed list. The chosen name doubles
 * as the option's id, so the field's value is sent as it is.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { FormScreen, SelectField, useSaveRecord, useStored } from '../../../ui/formkit';
import { useCreateGrade, useCurrentGrade, useGrades, useUpdateGrade } from '../queries';
import type { AcademicAdminRoutes } from '../routes';
import { GRADE_PRESETS, nextGradeOrder } from '../rules';

type Props = NativeStackScreenProps<AcademicAdminRoutes, 'CreateGrade' | 'EditGrade'>;

const NAMES = GRADE_PRESETS.map((name) => ({ id: name, label: name }));

export function CreateGradeScreen({ route }: Props) {
  const grade = useCurrentGrade(route.params?.item);
  const [name, setName] = useStored(grade?.name);
  const grades = useGrades();
  const { save, ...saving } = useSaveRecord(useCreateGrade(), useUpdateGrade(), grade?.id);

  // An existing grade keeps its place, even an order of 0, which `??` lets through. Only a grade
  // without an order gets one worked out from the loaded grades.
  const submit = () => name && void save({ name, order: grade?.order ?? nextGradeOrder(grades.data) });
  return (
    <FormScreen {...saving} disabled={!name} onSubmit={submit}>
      <SelectField label="الاسم" options={NAMES} value={name} onChange={setName} />
    </FormScreen>
  );
}
