/*
 * Lets the user pick a grade, then a scope inside it, and lists the attendance policies of exactly
 * that scope. The outer screen holds the grade; the inner part loads that grade's sections and
 * policies and holds the selected section. Policies are read per grade and filtered here, so
 * switching between sections leaves the query as it is. A tapped row hands its whole policy to the
 * edit route, while the button for a new one passes ids and a finished label.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import { formatTimeRange } from '../../../core/dates';
import { refetchShown } from '../../../core/refetchShown';
import { compareNames } from '../../../core/text/arabic';
import { dayName } from '../../../core/weekdays';
import { Button, EmptyNote, KitBadge, ListRow, Screen } from '../../../ui';
import { ChoiceChips, choicesOf, ReadChoices } from '../../../ui/formkit';
import { FieldFrame } from '../../../ui/inputs';
import { Loaded } from '../../../ui/lists';
import { m2Keys, useGrades, useSections } from '../../academic/queries';
import type { Grade, Section } from '../../academic/records';
import { YearScopeBar } from '../../academic/YearScopeBar';
import { RecordChips } from '../parts/RecordChips';
import { attendancePolicyKeys, useAttendancePolicies } from '../queries';
import type { AttendancePolicy } from '../records';
import type { AttendanceAdminRoutes } from '../routes';

/**
 * Shares the chips' keys with the section ids. No section is found under it, and that is what sets
 * the selection back to the whole grade.
 */
const WHOLE_GRADE = 'grade';

type Props = NativeStackScreenProps<AttendanceAdminRoutes, 'AttendancePolicyList'>;

/** The school hours of a grade, or of one of its sections. */
export function AttendancePolicyListScreen({ navigation }: Props) {
  const grades = useGrades();
  // Holds the record and not just its id, because the part below needs the name for its labels.
  const [grade, setGrade] = useState<Grade>();
  const refresh = () => refetchShown(m2Keys.grades, m2Keys.allSections, attendancePolicyKeys.all);
  return (
    <Screen scroll edges={['left', 'right', 'bottom']} onRefresh={refresh}>
      <RecordChips
        label="الصف"
        query={grades}
        records={grades.data ?? []}
        value={grade?.id}
        onChange={(id) => setGrade(grades.data?.find((one) => one.id === id))}
        emptyText="لا توجد صفوف."
        testID="grade"
      />
      {grade ? (
        <GradePolicies key={grade.id} grade={grade} navigation={navigation} />
      ) : (
        <>
          <Button label="+ سياسة جديدة" disabled />
          <EmptyNote text="اختر صفاً لعرض سياسات دوامه." />
        </>
      )}
    </Screen>
  );
}

/**
 * Mounted with the grade's id as its key, so another grade starts with no section selected.
 * Without the key, a section of the previous grade would stay in the state and filter the new
 * grade's policies.
 */
function GradePolicies({ grade, navigation }: { grade: Grade } & Pick<Props, 'navigation'>) {
  const sections = useSections(grade.id);
  const policies = useAttendancePolicies(grade.id);
  // Copied first, since `sort` works in place and would reorder the array that the query holds.
  const byName = [...(sections.data ?? [])].sort((a, b) => compareNames(a.name, b.name));
  const [section, setSection] = useState<Section>();
  const scopeLabel = section ? `${grade.name} · شعبة ${section.name}` : grade.name;
  // The options are dropped because the chips are drawn from `scopes`. That way the chip for the
  // whole grade is there even before the sections have loaded.
  const { options: _, ...readingSections } = choicesOf(sections, sections.data);

  const labelOf = ({ id, name }: Section) => {
    // Undefined until the policies have loaded. Both that and zero leave the number out, so a
    // section shows "(3)" for three policies but never "(0)".
    const count = policies.data?.filter(({ sectionId }) => sectionId === id).length;
    return count ? `شعبة ${name} (${count})` : `شعبة ${name}`;
  };
  const scopes = [
    { key: WHOLE_GRADE, label: 'الصف كله' },
    ...byName.map((one) => ({ key: one.id, label: labelOf(one) })),
  ];
  // A change in the year bar clears the section, which may not be among those listed afterwards.
  return (
    <>
      <YearScopeBar forEditing onChange={() => setSection(undefined)} />
      <FieldFrame
        kind="form"
        label="النطاق"
        hint={
          section
            ? 'سياسة الشعبة تعلو سياسة صفّها (مثلاً دوام مسائي أو عطلة أسبوعية مختلفة). الأيام التي لا سياسة لها هنا تُؤخذ من سياسة الصف.'
            : 'تنطبق على كل شعب الصف ما لم يكن للشعبة سياسة خاصة.'
        }
      >
        <ChoiceChips
          label="النطاق"
          options={scopes}
          value={section?.id ?? WHOLE_GRADE}
          onChange={(key) => setSection(sections.data?.find(({ id }) => id === key))}
          testID="scope"
        />
        <ReadChoices {...readingSections}>{null}</ReadChoices>
      </FieldFrame>
      <Button
        label={`+ سياسة جديدة لـ${scopeLabel}`}
        onPress={() =>
          navigation.navigate('CreateAttendancePolicy', { gradeId: grade.id, sectionId: section?.id, scopeLabel })
        }
        testID="new-policy"
      />
      <Loaded query={policies}>
        {(all) => {
          // A policy for the whole grade can have a null `sectionId`. It becomes undefined here to
          // equal the id of an unselected section; a strict comparison with null would hide such
          // policies. With a section selected, those of its grade aren't listed.
          const inScope = all.filter(({ sectionId }) => (sectionId ?? undefined) === section?.id);
          if (inScope.length > 0) {
            return inScope.map((policy) => (
              <PolicyRow
                key={policy.id}
                policy={policy}
                onPress={() => navigation.navigate('EditAttendancePolicy', { item: policy })}
              />
            ));
          }
          return (
            <EmptyNote
              text={
                section ? 'لا توجد سياسة خاصة لهذه الشعبة — تتبع سياسة صفّها.' : 'لا توجد سياسات دوام لهذا الصف بعد.'
              }
            />
          );
        }}
      </Loaded>
    </>
  );
}

function PolicyRow({ policy, onPress }: { policy: AttendancePolicy; onPress: () => void }) {
  const { id, dayOfWeek, startTime, endTime, lateToleranceMinutes, earlyCheckInMinutes, isSchoolDay } = policy;
  const hours = formatTimeRange(startTime, endTime);
  // `== null` and not a falsy check, because 0 is a weekday. Missing minutes are shown as 0 and
  // 60, the values the form starts with, and the badge needs an explicit false, so a policy
  // without the flag counts as a school day.
  return (
    <ListRow
      title={dayOfWeek == null ? 'كل الأيام' : dayName(dayOfWeek)}
      subtitle={`${hours} · تسامح ${lateToleranceMinutes ?? 0} د · البصمة قبل ${earlyCheckInMinutes ?? 60} د`}
      trailing={isSchoolDay === false ? <KitBadge tone="warning" label="ليس يوم دوام" /> : undefined}
      onPress={onPress}
      testID={`policy-${id}`}
    />
  );
}
