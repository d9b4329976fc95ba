import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import { withPending } from '../../../core/writes/recordWrites';
import { FormScreen, SelectField, useSaveRecord } from '../../../ui/formkit';
import { useCreateGrade, useGrades, useUpdateGrade } from '../queries';
import type { AcademicAdminRoutes } from '../routes';
import { GRADE_PRESETS, nextGradeOrder } from '../rules';

type Props = NativeStackScreenProps<AcademicAdminRoutes, 'CreateGrade' | 'EditGrade'>;

const NAMES = GRADE_PRESETS.map((name) => ({ id: name, label: name }));

export function CreateGradeScreen({ route }: Props) {
  const grade = withPending(route.params?.item);
  const [name, setName] = useState(grade?.name);
  const grades = useGrades();
  const { save, ...saving } = useSaveRecord(useCreateGrade(), useUpdateGrade(), grade?.id);

  const submit = () => name && void save({ name, order: grade?.order ?? nextGradeOrder(grades.data) });
  return (
    <FormScreen {...saving} disabled={!name} onSubmit={submit}>
      <SelectField label="الاسم" options={NAMES} value={name} onChange={setName} />
    </FormScreen>
  );
}
