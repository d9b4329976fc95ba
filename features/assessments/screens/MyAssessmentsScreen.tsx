/*
 * Runs a teacher's assessments as one screen with several steps instead of separate routes.
 * `useBookSteps` holds the current step, which carries the data picked so far, and `content` turns
 * it into the matching part; each part reports back through a callback that calls `go` with the
 * next step. A new assessment passes through section, kind, details and marks, while an existing
 * one goes from the list straight to its marks. The sections, kinds and current lesson are read
 * once here and handed down to the parts.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppNavigation } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { centeredColumn, ScreenHero, StepIndicator } from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { useIsKeyboardOpen } from '../../../ui/inputs';
import { useStrayTapGuard } from '../../../ui/overlays';
import { sectionsOf } from '../../academic/assignments';
import { useTeachingAssignments } from '../../academic/queries';
import { sectionLabel } from '../../academic/rules';
import { useActingTeacherId } from '../../accounts/actingTeacher';
import { useTeacherOverview } from '../../reports/queries';
import { type BookStep, type CurrentLesson, firstStep, placeOf, stepBefore } from '../book';
import { canRoleEnterTypeName, kindsForRole } from '../kinds';
import { AssessmentsHome } from '../parts/AssessmentsHome';
import { GradeRosterStep } from '../parts/GradeRosterStep';
import { NewAssessmentStep } from '../parts/NewAssessmentStep';
import { PickKindStep } from '../parts/PickKindStep';
import { PickSectionStep } from '../parts/PickSectionStep';
import { useKinds } from '../queries';
import { useBookSteps } from '../useBookSteps';

const help = helpOf(
  'القائمة تعرض كل تقييماتك؛ صفّها بالشعبة أو بالحالة، واضغط أي تقييم لإدخال علاماته أو مراجعتها.',
  '«تقييم جديد» يمرّك بأربع خطوات: الشعبة ثم النوع ثم البيانات ثم درجات الطلاب. الرجوع يحفظ اختيارك.',
);

/**
 * A teacher's assessments: the list, the steps of a new one, and the marks. Secretaries use it when they act for a
 * teacher.
 */
export function MyAssessmentsScreen() {
  const navigation = useAppNavigation();
  const { user } = useAuth();
  const actingTeacherId = useActingTeacherId();
  // The teacher being acted for comes first; otherwise the id is the user's own.
  const teacherId = actingTeacherId ?? user?.id;

  const assignments = useTeachingAssignments({ teacherId });
  const sections = sectionsOf(assignments.data);
  const { data, error, refetch } = assignments;
  // `data` stays undefined until the assignments have arrived, so that the parts can tell "still
  // loading" from "no sections".
  const sectionsRead = { data: data && sections, error, refetch };
  const lesson = useCurrentLesson();
  // The remaining fields are passed on to the kind step together with its own `data`.
  const { kinds, hasLoaded, ...kindsRead } = useKinds();
  // Only for creating: the kinds that this role may enter. The marks step checks against all
  // `kinds` instead, because a listed assessment may be of a kind that isn't offered.
  const offered = kindsForRole(user?.role, kinds);

  const { step, opening, go } = useBookSteps();
  const isKeyboardOpen = useIsKeyboardOpen();
  // Goes through `go` like any other step, so leaving a step also outdates the callbacks that the
  // step still holds.
  const goBack = () => go(stepBefore(step, sections));

  const content = (): ReactElement => {
    if (step.name === 'list') {
      // The section's name is taken from the teacher's own list, so that it reads the same as in
      // the other steps. The name in the assessment is the fallback for a section that is no
      // longer in that list.
      return (
        <AssessmentsHome
          sections={sectionsRead}
          lesson={lesson}
          teacherId={teacherId}
          isActing={!!actingTeacherId}
          onNew={(sectionId) => go(firstStep(sections, lesson, sectionId))}
          onOpen={({ id, title, date, maxScore, section, assessmentType, gradedCount }) =>
            go({
              name: 'roster',
              sectionId: section.id,
              sectionName: sections.find((own) => own.id === section.id)?.name ?? section.name,
              assessmentId: id,
              title,
              date,
              maxScore,
              typeName: assessmentType.name,
              gradedCount,
            })
          }
        />
      );
    }
    if (step.name === 'section') {
      const pick = (sectionId: string, sectionName: string) => go({ name: 'kind', sectionId, sectionName });
      return <PickSectionStep sections={sectionsRead} lesson={lesson} onPick={pick} />;
    }
    if (step.name === 'roster') {
      // Decided by the type's name, because a roster step carries no kind id. The sheet still
      // opens for a role that can't enter this type, but only for reading.
      const readOnly = !canRoleEnterTypeName(user?.role, step.typeName, kinds);
      return <GradeRosterStep {...step} readOnly={readOnly} onDone={() => go({ name: 'list' })} />;
    }

    const { sectionId, sectionName } = step;
    // Looked up anew on each render, so the form gets the kind's current data and not a copy from
    // when it was picked. For the kind step it is undefined, which leads to the picker below.
    const kind = step.name === 'create' ? offered.find((one) => one.kind === step.kindId) : undefined;
    // The kind may have been deleted since it was picked.
    if (!kind) {
      // `data` is undefined until the kinds have loaded; an empty `offered` would otherwise look
      // like a finished answer.
      return (
        <PickKindStep
          sectionName={sectionName}
          kinds={{ ...kindsRead, data: hasLoaded ? offered : undefined }}
          onPick={(kindId) => go({ name: 'create', kindId, sectionId, sectionName })}
        />
      );
    }
    // After creation the new assessment's marks open directly, with the title, date and maximum
    // that the server returned. If the user has left this step while the request was pending, `go`
    // ignores the call and they stay where they are.
    return (
      <NewAssessmentStep
        kind={kind}
        sectionId={sectionId}
        sectionName={sectionName}
        teacherId={teacherId}
        actingTeacherId={actingTeacherId}
        onCreated={({ id, title, date, maxScore, gradedCount }) =>
          go({
            name: 'roster',
            sectionId,
            sectionName,
            assessmentId: id,
            title,
            date,
            maxScore,
            typeName: kind.name,
            gradedCount,
          })
        }
      />
    );
  };

  // `opening` is the key of the step, so each change of step mounts its content afresh and drops
  // the old local state. On the list, the back button leaves the screen, if there is anything to
  // go back to. The marks step keeps that button but gives the step indicator no way back.
  return (
    <View style={styles.fill}>
      <ScreenHero
        title="التقييمات"
        subtitle={subtitleOf(step)}
        info={help}
        onBack={step.name !== 'list' ? goBack : navigation.canGoBack() ? navigation.goBack : undefined}
      />
      {/* Hidden while the keyboard is open, because small phones need the room for the focused field. */}
      {step.name !== 'list' && !isKeyboardOpen && (
        <View style={styles.steps}>
          <StepIndicator {...placeOf(step.name, sections)} onBack={step.name === 'roster' ? undefined : goBack} />
        </View>
      )}
      <Step key={opening}>{content()}</Step>
    </View>
  );
}

/**
 * Ignores the second half of a double tap, which would otherwise press whatever the new step shows in the same place.
 */
const Step = ({ children }: { children: ReactElement }) => (
  <View {...useStrayTapGuard()} style={styles.fill}>
    {children}
  </View>
);

/**
 * The section step has no section to name yet; the steps after it carry `sectionName`.
 */
function subtitleOf(step: BookStep) {
  if (step.name === 'list') return 'كل تقييماتك في مكان واحد';
  return step.name === 'section' ? 'تقييم جديد' : step.sectionName;
}

/**
 * The teacher's current lesson according to the server. Undefined for a secretary, and until the server has answered.
 */
function useCurrentLesson(): CurrentLesson | undefined {
  const overview = useTeacherOverview();
  const now = overview.data?.today.classes.find(({ isNow }) => isNow);
  // Replaces the plain section name with a label that includes the grade.
  return now && { ...now, sectionName: sectionLabel(now.gradeName, now.sectionName) };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  steps: { ...centeredColumn, paddingHorizontal: 16, paddingBottom: 10 },
});
