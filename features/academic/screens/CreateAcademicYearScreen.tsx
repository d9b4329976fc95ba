/*
 * A form for one academic year, new or existing, depending on whether the route brings an item.
 * The item's values seed the fields, and the save gets both requests plus the year's id, which a
 * new year lacks. It stays disabled until there is a name and both days.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { dayOf } from '../../../core/dates';
import { DateField, FormScreen, TextField, useSaveRecord, useStored } from '../../../ui/formkit';
import type { AcademicAdminRoutes } from '../routes';
import { useCreateAcademicYear, useCurrentAcademicYear, useUpdateAcademicYear } from '../queries';

type Props = NativeStackScreenProps<AcademicAdminRoutes, 'CreateAcademicYear' | 'EditAcademicYear'>;

export function CreateAcademicYearScreen({ route }: Props) {
  const year = useCurrentAcademicYear(route.params?.item);
  const [name, setName] = useStored(year?.name ?? '');
  // Both days share one state, so a change of one has to copy the other. An empty string means
  // that no day is chosen yet.
  const [days, setDays] = useStored({ startDate: dayOf(year?.startDate) ?? '', endDate: dayOf(year?.endDate) ?? '' });
  const { startDate, endDate } = days;
  const { save, ...saving } = useSaveRecord(useCreateAcademicYear(), useUpdateAcademicYear(), year?.id);

  const body = { name: name.trim(), ...days };
  // The lowest year both date fields are given: in 2031 it would be 2026.
  const minYear = new Date().getFullYear() - 5;
  return (
    <FormScreen {...saving} disabled={!body.name || !startDate || !endDate} onSubmit={() => void save(body)}>
      <TextField label="الاسم" value={name} onChangeText={setName} />
      <DateField
        label="تاريخ البداية"
        value={startDate}
        onChange={(day) => setDays({ ...days, startDate: day })}
        minYear={minYear}
      />
      <DateField
        label="تاريخ النهاية"
        value={endDate}
        onChange={(day) => setDays({ ...days, endDate: day })}
        minYear={minYear}
        hint="يجب أن يكون بعد تاريخ البداية"
      />
    </FormScreen>
  );
}
