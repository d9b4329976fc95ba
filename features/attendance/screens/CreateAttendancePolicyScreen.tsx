/*
 * Edits one attendance policy, or creates one for the grade or section named in the route. The
 * route's parameters are merged into one optional shape, and the presence of a policy decides the
 * scope, the starting values and whether deletion is offered. Number fields are kept as text while
 * being typed, checked on each render, and converted on submit. The form can be submitted once
 * both times are set and in order and the minutes are valid.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';

import { closeScreen } from '../../../core/navigation';
import { DAY_NAMES_AR, type DayOfWeek } from '../../../core/weekdays';
import { EmptyNote, FailureLine, Notice, SectionCard } from '../../../ui';
import { ChoiceChips, FormScreen, TextField, TimeField, useSaveRecord, useStored } from '../../../ui/formkit';
import { FieldFrame } from '../../../ui/inputs';
import { confirmDeletion } from '../../../ui/overlays';
import { isBetween, wholeNumber } from '../wholeNumbers';
import {
  useCreateAttendancePolicy,
  useCurrentAttendancePolicy,
  useDeleteAttendancePolicy,
  useUpdateAttendancePolicy,
} from '../queries';
import type { AttendancePolicy } from '../records';
import type { AttendanceAdminRoutes } from '../routes';

/**
 * One component serves both routes, so it can't count on either one's parameters being there.
 */
type Props = NativeStackScreenProps<AttendanceAdminRoutes, 'CreateAttendancePolicy' | 'EditAttendancePolicy'>;
/**
 * Editing brings `item`, creating brings the ids and the label. Everything is optional, which is
 * why `gradeId` is checked before the form is shown.
 */
type Params = { item?: AttendancePolicy } & Partial<AttendanceAdminRoutes['CreateAttendancePolicy']>;

const EVERY_DAY = 'all';
/**
 * Chips need text keys, so a weekday is its index in the list of names as a string: the first is
 * "0". `EVERY_DAY` can't collide with a number.
 */
const DAYS = [
  { key: EVERY_DAY, label: 'عام (كل الأيام)' },
  ...DAY_NAMES_AR.map((label, day) => ({ key: String(day), label })),
];
const SCHOOL_DAY = [
  { key: 'yes', label: 'نعم' },
  { key: 'no', label: 'لا (عطلة)' },
] as const;

/**
 * The edit route carries no label, so the scope is put together from the names inside the policy.
 */
const scopeOf = ({ grade, section }: AttendancePolicy) =>
  grade.name + (section ? ` · شعبة ${section.name}` : ' (الصف كله)');

/** A blank field leaves the value to the server. */
const isValid = (text: string, most?: number) => !text.trim() || isBetween(wholeNumber(text), 0, most);
/**
 * Blank turns into undefined and not 0, because 0 is a real setting: "" is left out, "0" is sent
 * as 0.
 */
const minutesIn = (text: string) => (text.trim() ? wholeNumber(text) : undefined);

/** Creates or edits the school hours of a grade or section. */
export function CreateAttendancePolicyScreen({ route, navigation }: Props) {
  // Renamed to `opened` because the form works with the policy that the next hook returns for it.
  const { item: opened, ...params }: Params = route.params ?? {};
  const item = useCurrentAttendancePolicy(opened);
  const gradeId = item?.gradeId ?? params.gradeId;
  // A policy being edited keeps its own scope, whatever else the route holds. Its null section
  // becomes undefined, the form that creating uses.
  const sectionId = item ? (item.sectionId ?? undefined) : params.sectionId;
  const scope = item ? scopeOf(item) : params.scopeLabel;

  // Day 0 must survive here: `== null` maps it to "0", where a falsy check would turn it into
  // every day.
  const [day, setDay] = useStored(item?.dayOfWeek == null ? EVERY_DAY : String(item.dayOfWeek));
  // Both times share one state, so each change has to spread the other one or it would be lost.
  const [times, setTimes] = useStored({ startTime: item?.startTime ?? '', endTime: item?.endTime ?? '' });
  const { startTime, endTime } = times;
  const [tolerance, setTolerance] = useStored(String(item?.lateToleranceMinutes ?? 0));
  // A new policy starts with 60 minutes, the same number that the list shows when a policy has
  // none.
  const [early, setEarly] = useStored(String(item?.earlyCheckInMinutes ?? 60));
  const [isSchoolDay, setSchoolDay] = useStored(item?.isSchoolDay ?? true);

  const { save, isSubmitting, error } = useSaveRecord(
    useCreateAttendancePolicy(),
    useUpdateAttendancePolicy(),
    item?.id,
  );
  const removal = useDeleteAttendancePolicy();
  // Stands below the hooks, as React needs the same hooks in the same order on each render.
  if (!gradeId) return <EmptyNote text="لم يصلنا صفّ محدَّد — ارجع واختر صفاً أولاً." />;

  // Compares text, which fits zero-padded 24-hour times: "08:00" sorts before "13:30". Equal times
  // are refused, and so are hours past midnight such as "22:00" to "06:00". While either time is
  // empty there is no message, but saving stays disabled.
  const isDisordered = !!startTime && !!endTime && endTime <= startTime;
  // The minutes before the start may be at most 240; the tolerance is given no upper limit here.
  const canSave = startTime && endTime && !isDisordered && isValid(tolerance) && isValid(early, 240);
  const submit = () =>
    save({
      gradeId,
      sectionId,
      dayOfWeek: day === EVERY_DAY ? undefined : (Number(day) as DayOfWeek),
      ...times,
      lateToleranceMinutes: minutesIn(tolerance),
      earlyCheckInMinutes: minutesIn(early),
      isSchoolDay,
    });
  // Passed to the form only if there is an item, which is what `item!` relies on. The screen
  // closes after the deletion has succeeded; if it fails, the await throws and the screen stays
  // open.
  const askToDelete = () =>
    confirmDeletion('حذف سياسة الدوام؟', 'لا يمكن التراجع عن هذا الإجراء.', async () => {
      await removal.mutateAsync(item!.id);
      closeScreen(navigation);
    });

  return (
    <FormScreen
      error={error}
      isSubmitting={isSubmitting}
      disabled={!canSave}
      onSubmit={() => void submit()}
      onDelete={item && askToDelete}
      deleteLabel="حذف السياسة"
      isDeleting={removal.isPending}
    >
      {!!scope && <Notice title={`النطاق: ${scope}`}>{sectionId && 'تعلو سياسة الصف لهذه الشعبة فقط.'}</Notice>}
      <SectionCard style={styles.card}>
        <FieldFrame kind="form" label="اليوم">
          <ChoiceChips label="اليوم" options={DAYS} value={day} onChange={setDay} testID="policy-day" />
        </FieldFrame>
        <View style={styles.row}>
          <View style={styles.cell}>
            <TimeField
              label="من"
              value={startTime}
              onChange={(time) => setTimes({ ...times, startTime: time })}
              testID="policy-start"
            />
          </View>
          <View style={styles.cell}>
            <TimeField
              label="إلى"
              value={endTime}
              onChange={(time) => setTimes({ ...times, endTime: time })}
              testID="policy-end"
            />
          </View>
        </View>
        <FailureLine text={isDisordered ? 'وقت النهاية يجب أن يكون بعد وقت البداية.' : null} />
        <TextField
          label="تسامح التأخير (دقائق)"
          value={tolerance}
          onChangeText={setTolerance}
          keyboardType="number-pad"
          invalid={!isValid(tolerance)}
          testID="policy-tolerance"
        />
        <TextField
          label="تُقبل البصمة قبل بداية الدوام بـ (دقائق)"
          value={early}
          onChangeText={setEarly}
          keyboardType="number-pad"
          invalid={!isValid(early, 240)}
          hint={`البصمة خارج الدوام (مثلاً طالب مسائي بصم صباحاً) لا تُحسب حضوراً، وتظهر للإدارة كبصمة خارج الدوام.${
            isValid(early, 240) ? '' : ' القيمة يجب أن تكون بين 0 و240.'
          }`}
          testID="policy-early"
        />
        <FieldFrame kind="form" label="يوم دوام؟">
          <ChoiceChips
            label="يوم دوام؟"
            options={SCHOOL_DAY}
            value={isSchoolDay ? 'yes' : 'no'}
            onChange={(key) => setSchoolDay(key === 'yes')}
            testID="policy-school-day"
          />
        </FieldFrame>
      </SectionCard>
    </FormScreen>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  // If it were narrower, the "am" or "pm" of a time would be cut off.
  cell: { flexGrow: 1, flexBasis: 132 },
});
