/*
 * Links one student to one ADMS device in up to three steps: choose the device, find the student,
 * confirm. Each step hands its choice to LinkingOfOne, which shows the first step that still lacks
 * an answer, so params given by the caller skip steps. After the confirmation the result takes the
 * place of the form.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ltr } from '../../../core/text/arabic';
import {
  Button,
  Card,
  EmptyState,
  FailureLine,
  font,
  ListRow,
  Screen,
  SectionLabel,
  Text,
  TextField,
  theme,
} from '../../../ui';
import { LongList } from '../../../ui/lists';
import { useAdminStudents } from '../../students/queries';
import { LinkResult } from '../parts/linking/LinkResult';
import { useLinking } from '../parts/linking/useLinking';
import { useLinkSearch } from '../parts/linking/useLinkSearch';
import { useGateDevices } from '../queries';
import type { ProvisionResult } from '../records';
import type { GateAdminRoutes } from '../routes';
import { expectedIn } from '../words';

/**
 * A device or a student, reduced to what the confirmation needs. The name may be missing if the
 * caller passed just an ID, and the ID is then shown instead.
 */
interface Chosen {
  id: string;
  name?: string;
}
interface ChoiceProps {
  onChoose: (chosen: Chosen) => void;
}

type Props = NativeStackScreenProps<GateAdminRoutes, 'LinkStudent'>;

/** Resets whenever it is opened with new params. It may still be open when another student's file leads here. */
export function LinkStudentScreen({ route: { params } }: Props) {
  // Remembers the params it was last opened with, and counts how often they have changed.
  const [opening, setOpening] = useState({ params, count: 0 });
  // Setting state during render makes React start again before it draws the children. The new
  // params are stored along with the count, so the condition is false the second time and there is
  // no loop. The changed key, say from 0 to 1, remounts LinkingOfOne; without that its state would
  // keep the earlier student, as initial values are read just once.
  if (opening.params !== params) setOpening({ params, count: opening.count + 1 });
  return <LinkingOfOne key={opening.count} {...params} />;
}

/** Asks for the device and the student unless they are given. */
function LinkingOfOne({ deviceId, deviceName, studentId, studentName }: NonNullable<Props['route']['params']>) {
  const [device, setDevice] = useState<Chosen | undefined>(deviceId ? { id: deviceId, name: deviceName } : undefined);
  const [student, setStudent] = useState<Chosen | undefined>(
    studentId ? { id: studentId, name: studentName } : undefined,
  );
  // The order matters: the student is asked for after the device is known, and the confirmation
  // needs both.
  if (!device) return <ChooseReader onChoose={setDevice} />;
  if (!student) return <FindStudent onChoose={setStudent} />;
  return <ConfirmLink device={device} student={student} />;
}

function ChooseReader({ onChoose }: ChoiceProps) {
  const devices = useGateDevices(1, 50);
  // Filtered after fetching, so 50 devices of which three use ADMS give three rows. While nothing
  // is loaded the array is empty.
  const readers = devices.data?.data.filter(({ protocol }) => protocol === 'ADMS') ?? [];
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={devices}
        data={readers}
        keyOf={({ id }) => id}
        renderItem={({ id, name, location }) => (
          <ListRow title={name} subtitle={location} onPress={() => onChoose({ id, name })} />
        )}
        gap={8}
        header={<SectionLabel>اختر جهاز ADMS</SectionLabel>}
        empty={<EmptyState title="لا يوجد جهاز ADMS" description="أضف جهاز ADMS أولاً من قائمة الأجهزة." />}
      />
    </Screen>
  );
}

function FindStudent({ onChoose }: ChoiceProps) {
  // field is spread into the text field, and term is what gets searched. While term is empty a
  // hint is shown and FoundStudents isn't mounted, so no request for students is made without a
  // search.
  const { term, field } = useLinkSearch();
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <View style={styles.search}>
        <SectionLabel>ابحث عن طالب</SectionLabel>
        <TextField icon="search" returnKeyType="search" placeholder="اكتب اسم الطالب أو رقمه الأكاديمي" {...field} />
        {!term && <Text style={[styles.hint, { color: theme().ink2 }]}>اكتب اسم الطالب أو رقمه الأكاديمي للبحث.</Text>}
      </View>
      {!!term && <FoundStudents search={term} onChoose={onChoose} />}
    </Screen>
  );
}

function FoundStudents({ search, onChoose }: ChoiceProps & { search: string }) {
  // Fetches up to 20 matches. In the subtitle a missing section is filtered out together with its
  // separator, so the number stands alone rather than being followed by a dot.
  const students = useAdminStudents({ search, limit: 20 });
  return (
    <LongList
      query={students}
      data={students.data?.data ?? []}
      keyOf={({ id }) => id}
      renderItem={({ id, fullName, academicNumber, section }) => (
        <ListRow
          title={fullName}
          subtitle={[ltr(academicNumber), section?.name].filter(Boolean).join(' · ')}
          onPress={() => onChoose({ id, name: fullName })}
        />
      )}
      gap={8}
      empty={<EmptyState title="لا نتائج" description="جرّب اسماً أو رقماً أكاديمياً آخر." />}
    />
  );
}

function ConfirmLink({ device, student }: { device: Chosen; student: Chosen }) {
  // Linking takes a list of IDs, and this screen passes a list of one. The result therefore has
  // the counts and arrays of a group, which resultOfOne turns into words for one student.
  const { link, isLinking, result, failure } = useLinking(device.id, 'STUDENT', student.name);
  const { ink, ink2 } = theme();
  // Replaces the form, so the same link can't be confirmed a second time from here.
  if (result) return <LinkResult {...resultOfOne(result)} />;
  return (
    <Screen scroll edges={['left', 'right', 'bottom']}>
      <Card style={styles.card}>
        <Text role="heading" style={[styles.title, font(600, 'display'), { color: ink }]}>
          ربط طالب ببصمة جهاز
        </Text>
        <Text style={[styles.line, { color: ink }]}>{`الجهاز: ${device.name ?? device.id}`}</Text>
        <Text style={[styles.line, { color: ink }]}>{`الطالب: ${student.name ?? student.id}`}</Text>
        <Text style={[styles.hint, { color: ink2 }]}>
          سيُخصَّص PIN تلقائياً لهذا الطالب على الجهاز — لا يدعم مسار التزويد الجماعي إدخال PIN يدوي.
        </Text>
      </Card>
      <FailureLine text={failure} />
      <Button label="تأكيد الربط" loading={isLinking} onPress={() => void link([student.id])} />
    </Screen>
  );
}

/**
 * Tells three outcomes apart: an unknown ID, a student who was linked before (none provisioned,
 * one skipped) and a new link.
 */
function resultOfOne(result: ProvisionResult) {
  const { provisioned, skippedAlreadyMapped, notFound, provisionedDetails } = result;
  // Comes first, because an unknown student has neither a PIN nor a waiting time to report.
  if (notFound.length > 0) return { title: 'لم يُربط الطالب', missing: `${notFound.length} معرّف غير موجود.` };
  // Undefined if the result has no details. The line with the PIN is then left undefined instead
  // of failing on a missing devicePin.
  const [given] = provisionedDetails;
  // An estimate of 0 is replaced by the poll delay, so that the hint still names a waiting time: 0
  // with a delay of 30 gives 30, while an estimate of 45 stays 45.
  const seconds = result.estimatedSecondsToDrain === 0 ? result.pollDelaySeconds : result.estimatedSecondsToDrain;
  return {
    title: provisioned === 0 && skippedAlreadyMapped > 0 ? 'الطالب مربوط مسبقاً على هذا الجهاز' : 'تم ربط الطالب',
    done: [given && `\u200fPIN المُخصَّص: ${given.devicePin}`],
    hint: `${expectedIn(seconds, 'سيصل الأمر للجهاز')}.`,
  };
}

const styles = StyleSheet.create({
  search: { gap: 14, paddingHorizontal: 16, paddingVertical: 10 },
  card: { gap: 8 },
  title: { fontSize: 17 },
  line: { fontSize: 14.5 },
  hint: { fontSize: 13 },
});
