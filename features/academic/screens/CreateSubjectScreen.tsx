/*
 * A form for a school subject, new or existing, with its name, code, colour and whether it needs a
 * teacher. The name field sets name and code together and is given the codes in use, and the
 * colour field is told which colours other subjects have. The code is only displayed here, yet the
 * form can't be saved without it.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { StyleSheet } from 'react-native';

import { ltr, Text, theme } from '../../../ui';
import { FormScreen, SwitchField, useSaveRecord, useStored } from '../../../ui/formkit';
import { FieldFrame } from '../../../ui/inputs';
import { SubjectColorField } from '../parts/subject/SubjectColorField';
import { SubjectNameField } from '../parts/subject/SubjectNameField';
import { useCreateSubject, useCurrentSubject, useSubjects, useUpdateSubject } from '../queries';
import type { AcademicAdminRoutes } from '../routes';

type Props = NativeStackScreenProps<AcademicAdminRoutes, 'CreateSubject' | 'EditSubject'>;

export function CreateSubjectScreen({ route }: Props) {
  const subject = useCurrentSubject(route.params?.item);
  // One state for both, since the name field reports them together and a name should not be stored
  // with the code of another.
  const [{ name, code }, setNamed] = useStored({ name: subject?.name ?? '', code: subject?.code ?? '' });
  const [color, setColor] = useStored(subject?.color ?? '');
  // The switch asks the opposite of the stored flag. A subject without the flag counts as needing
  // a teacher, so only an explicit false turns the switch on.
  const [hasNoTeacher, setHasNoTeacher] = useStored(subject?.requiresTeacher === false);
  const { data: subjects = [] } = useSubjects();
  // Without the subject itself, or its own colour would count as taken while it is edited. The
  // used codes, in contrast, include its own.
  const others = subjects.filter(({ id }) => id !== subject?.id);

  const { save, ...saving } = useSaveRecord(useCreateSubject(), useUpdateSubject(), subject?.id);
  // Turns the switch back into the stored flag, and an unchosen colour from an empty string into
  // undefined. Name and code are trimmed before the check, so spaces alone don't enable the save.
  const body = { name: name.trim(), code: code.trim(), color: color || undefined, requiresTeacher: !hasNoTeacher };
  const { ink, line } = theme();
  return (
    <FormScreen {...saving} disabled={!body.name || !body.code} onSubmit={() => void save(body)}>
      <SubjectNameField
        subject={subject}
        usedCodes={subjects.map((other) => other.code)}
        name={name}
        code={code}
        onChange={setNamed}
      />
      <FieldFrame kind="form" label="الرمز" hint="يُملأ تلقائياً حسب اسم المادة المختار.">
        <Text style={[styles.code, { color: ink, backgroundColor: line }]}>{code ? ltr(code) : '—'}</Text>
      </FieldFrame>
      <SwitchField
        label="مادة بلا أستاذ"
        hint="مثل «مذاكرة»: لا إسناد تدريس ولا مراقب، وتُجدوَل ضمن دوام الشعبة بلا أستاذ."
        value={hasNoTeacher}
        onValueChange={setHasNoTeacher}
      />
      <SubjectColorField color={color} takenColors={others.map((other) => other.color)} onChange={setColor} />
    </FormScreen>
  );
}

const styles = StyleSheet.create({
  code: { minHeight: 44, paddingHorizontal: 16, paddingVertical: 10, borderRadius: 8, fontSize: 15 },
});
