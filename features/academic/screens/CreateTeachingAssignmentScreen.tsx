/*
 * Links a teacher, a subject and a section, as a new teaching assignment or a change of one.
 * Values come from the route's item first, then from a preset teacher or subject, and all three
 * must be set before it can be saved. The teachers and subjects offered are adapted from their
 * loaded lists.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { choicesOf, FormScreen, SelectField, useSaveRecord, useStored } from '../../../ui/formkit';
import { useTeachers } from '../../accounts/teachers';
import { SectionFields } from '../SectionFields';
import {
  useCreateTeachingAssignment,
  useCurrentTeachingAssignment,
  useSubjects,
  useUpdateTeachingAssignment,
} from '../queries';
import type { TeachingAssignment } from '../records';
import type { AcademicAdminRoutes } from '../routes';

type Props = NativeStackScreenProps<AcademicAdminRoutes, 'CreateTeachingAssignment' | 'EditTeachingAssignment'>;
/**
 * The item belongs to editing and the presets to creating. Both kinds are optional, because one
 * component serves both routes.
 */
type Params = { item?: TeachingAssignment; presetSubjectId?: string; presetTeacherId?: string };

/** Who teaches a subject in a section. */
export function CreateTeachingAssignmentScreen({ route }: Props) {
  const { item: opened, presetSubjectId, presetTeacherId }: Params = route.params ?? {};
  const item = useCurrentTeachingAssignment(opened);
  const [teacherId, setTeacherId] = useStored(item?.teacherId ?? presetTeacherId);
  const [subjectId, setSubjectId] = useStored(item?.subjectId ?? presetSubjectId);
  // The section has no preset, so for a new assignment it has to be chosen here.
  const [sectionId, setSectionId] = useStored(item?.sectionId);

  const teachers = useTeachers();
  // The other select lists have a `name` on each row, but teachers have a `fullName`, so they are
  // reshaped to match. While the list is loading this stays undefined.
  const teacherNames = teachers.data?.map(({ id, fullName }) => ({ id, name: fullName }));
  const subjects = useSubjects();
  // Subjects marked as having no teacher can't be assigned to one. A missing mark keeps the
  // subject in the list, as in the lesson form.
  const taughtSubjects = subjects.data?.filter(({ requiresTeacher }) => requiresTeacher !== false);

  const teacher = teachers.data?.find(({ id }) => id === teacherId);
  // Creating is also given the teacher's name, which is undefined until the teachers have loaded
  // and one is chosen.
  const { save, ...saving } = useSaveRecord(
    useCreateTeachingAssignment(teacher?.fullName),
    useUpdateTeachingAssignment(),
    item?.id,
  );
  const assignment = teacherId && subjectId && sectionId ? { teacherId, subjectId, sectionId } : undefined;
  return (
    <FormScreen {...saving} disabled={!assignment} onSubmit={() => assignment && void save(assignment)}>
      <SelectField
        label="المدرّس"
        searchable
        {...choicesOf(teachers, teacherNames)}
        value={teacherId}
        onChange={setTeacherId}
        emptyText="لا يوجد مدرّسون"
      />
      <SelectField
        label="المادة"
        searchable
        {...choicesOf(subjects, taughtSubjects)}
        value={subjectId}
        onChange={setSubjectId}
      />
      <SectionFields sectionId={sectionId} onChange={setSectionId} />
    </FormScreen>
  );
}
