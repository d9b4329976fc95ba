/*
 * Links students of one section to a device in three steps on a single route: choose the section,
 * choose the students, read the result. Setting `section` ends the first step, and a result from
 * the linking mutation ends the second. Neither is kept in the route's params, so a newly opened
 * screen begins with the list of sections.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import { useGrades, useSections, useStudents } from '../../academic/queries';
import { sectionOptions } from '../../academic/sectionOptions';
import { EmptyState, ListRow, Screen, SectionLabel } from '../../../ui';
import { LongList } from '../../../ui/lists';
import { distinctNames } from '../../students/rules';
import { LinkResult } from '../parts/linking/LinkResult';
import { PeopleToLink } from '../parts/linking/PeopleToLink';
import { useLinking } from '../parts/linking/useLinking';
import type { GateAdminRoutes } from '../routes';
import { expectedIn } from '../words';

/**
 * The label is built when the section is chosen, so the next step needs neither the sections nor
 * the grades.
 */
interface ChosenSection {
  id: string;
  label: string;
}

export function BulkLinkStudentsScreen({ route }: NativeStackScreenProps<GateAdminRoutes, 'BulkLinkStudents'>) {
  const { deviceId, deviceName } = route.params;
  // Nothing sets this back to undefined, so choosing another section means opening the screen
  // again.
  const [section, setSection] = useState<ChosenSection>();
  return section ? (
    <SectionStudents deviceId={deviceId} section={section} />
  ) : (
    <ChooseSection deviceName={deviceName ?? deviceId} onChoose={setSection} />
  );
}

function ChooseSection({ deviceName, onChoose }: { deviceName: string; onChoose: (section: ChosenSection) => void }) {
  const sections = useSections();
  const grades = useGrades();
  // If the grades fail to load, sections are listed without their grade's name.
  const isComplete = !!sections.data && !grades.isPending;
  // `isPending` ends on failure as well as on success, so `grades.data` may still be undefined
  // here while the sections are present.
  const options = isComplete ? sectionOptions(sections.data, grades.data) : [];
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={{
          data: isComplete ? options : undefined,
          error: sections.error,
          // Reads both again, so a retry can also bring back grade names that failed to load.
          refetch: () => Promise.all([sections.refetch(), grades.refetch()]),
        }}
        data={options}
        keyOf={({ id }) => id}
        renderItem={({ id, name, gradeName }) => {
          // A section `B` in the grade `Five` becomes `Five · B`, and just `B` if the grade has no
          // name.
          const label = gradeName ? `${gradeName} · ${name}` : name;
          return <ListRow title={label} onPress={() => onChoose({ id, label })} />;
        }}
        gap={8}
        header={<SectionLabel>{`اختر شعبة — تزويد جماعي لـ${deviceName}`}</SectionLabel>}
        empty={<EmptyState title="لا توجد شعب" description="أضف شعبة أولاً من الإدارة الأكاديمية." />}
      />
    </Screen>
  );
}

/**
 * Mounted only after a section is chosen, so its queries start with a real id.
 */
function SectionStudents({ deviceId, section }: { deviceId: string; section: ChosenSection }) {
  const students = useStudents({ sectionId: section.id });
  const nameOf = distinctNames(students.data ?? []);
  const linking = useLinking(deviceId, 'STUDENT');
  const { result } = linking;
  // Set only when the request succeeds, which includes replies where some ids were skipped or not
  // found. After a failure the list stays and `linking` carries the message.
  if (result) {
    // If 25 of 30 students are linked, 4 were linked before and 1 is unknown, each number gets its
    // own text. A count of 0 gives `false` instead of a text for the last two.
    const { provisioned, skippedAlreadyMapped, notFound, estimatedSecondsToDrain } = result;
    return (
      <LinkResult
        title="تم إرسال التزويد الجماعي"
        done={[
          `تم ربط ${provisioned} طالب.`,
          skippedAlreadyMapped > 0 && `${skippedAlreadyMapped} مربوط مسبقاً — تم تخطّيه.`,
        ]}
        missing={notFound.length > 0 && `${notFound.length} معرّف غير موجود.`}
        hint={`${expectedIn(estimatedSecondsToDrain, 'سيسحب الجهاز الأوامر')}.`}
      />
    );
  }
  return (
    <PeopleToLink
      heading={`${section.label} — حدّد الطلاب`}
      query={students}
      people={(students.data ?? []).map((student) => ({ id: student.id, name: nameOf(student) }))}
      noun="طالب"
      empty={<EmptyState title="لا يوجد طلاب" description="هذه الشعبة بلا طلاب حالياً." />}
      linking={linking}
    />
  );
}
