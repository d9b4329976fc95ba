/*
 * Runs the feasibility check for the selected grades and starts the generation with the same
 * selection. `useFeasibility` supplies the grades to choose from, while `useGeneration` supplies
 * the report to show, which can also be the one with which the server refused a request. Changing
 * the selection leads to a new check and clears such a refusal. While a generation runs, its
 * progress replaces the page, and a finished plan replaces the whole screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button, colors, Screen, SectionLabel, Text, typography } from '../../../ui';
import { Loaded } from '../../../ui/lists';
import { FeasibilitySheet } from '../parts/generate/FeasibilitySheet';
import { GenerationProgress } from '../parts/generate/GenerationProgress';
import { GradeScopePicker } from '../parts/generate/GradeScopePicker';
import { Note, ReadyGrades, UnplacedLessons } from '../parts/generate/notes';
import { useFixIssue } from '../parts/generate/useFixIssue';
import { useGeneration } from '../parts/generate/useGeneration';
import { InlineSelect } from '../parts/InlineSelect';
import { SkeletonRows } from '../parts/Skeletons';
import { useCanEditTimetable, useFeasibility } from '../queries';
import type { TimetablingScreenProps } from '../routes';

/**
 * The first value is the default. The hint beside the select names 60 seconds as the maximum, so
 * the two have to change together.
 */
const BUDGETS = [10, 20, 30, 45, 60].map((value) => ({ value, label: `${value} ثانية` }));

/** Checks whether a timetable can be generated, links to the problems, and generates it. */
export function GenerateScreen({ navigation, route }: TimetablingScreenProps<'Generate'>) {
  const { gradeIds = [], inheritLocksFromPlanId } = route.params ?? {};
  const canEdit = useCanEditTimetable();
  const fix = useFixIssue();
  // The param is only the starting value; the picker changes the state and leaves the route as it
  // is.
  const [selected, setSelected] = useState(gradeIds);
  const [budget, setBudget] = useState(BUDGETS[0]!.value);
  // The selection is part of the query, so each change asks for another check. Until its answer
  // arrives, placeholder data keeps the page filled, and `isOutdated` marks it as not belonging to
  // this selection.
  const check = useFeasibility(true, selected, inheritLocksFromPlanId);
  const { isPlaceholderData: isOutdated } = check;

  // Replaces this screen, so that going back from the new plan doesn't lead to the form again.
  const generation = useGeneration(check, (planId) => navigation.replace('PlanView', { planId }));
  const { report, unplaced, errorText } = generation;
  // A refusal belongs to the selection it was given for, so it has to go when the selection
  // changes.
  const select = (ids: string[]) => {
    setSelected(ids);
    generation.clearRefusal();
  };

  // This return has to stay below the hooks, which must run in every render. The screen stays
  // mounted meanwhile, so the selection and the budget are still there after cancelling.
  if (generation.isRunning) return <GenerationProgress budget={budget} onCancel={generation.cancel} />;

  // An outdated report blocks too, even if it has no errors: it says nothing about the grades
  // selected now.
  const isBlocked = !report.ok || isOutdated;
  return (
    <Screen scroll onRefresh={check.refetch}>
      <Loaded query={check} waiting={<SkeletonRows rows={4} height={72} />}>
        {({ grades }) => {
          const ready = grades.filter(({ ok }) => ok);
          // The names follow the order of the check's grades, not the order in which they were
          // selected.
          const names = grades
            .filter(({ gradeId }) => selected.includes(gradeId))
            .map(({ gradeName }) => gradeName)
            .join('، ');
          // Offered only if the whole school fails but some grades pass on their own. If 3 of 5
          // pass, choosing them selects those 3 and checks them again together, because each `ok`
          // was found for a grade alone.
          const offersReady = canEdit && selected.length === 0 && !report.ok && ready.length > 0 && !isOutdated;
          // Without a selection, the request leaves out `gradeIds`, which means the whole school.
          // People who can't edit still see the report, but without links to fix the problems and
          // without the button.
          return (
            <>
              {grades.length > 1 && (
                <>
                  <SectionLabel>الصفوف المطلوب توليدها</SectionLabel>
                  <GradeScopePicker grades={grades} selected={selected} onChange={select} disabled={!canEdit} />
                  {selected.length > 0 && (
                    <Text style={styles.hint}>
                      يُولَّد جدول هذه الصفوف وحدها، مع احترام أوقات الأساتذة في الجدول المعتمد لبقية الصفوف. اعتماده
                      يستبدل جدول شعبها فقط.
                    </Text>
                  )}
                </>
              )}
              {offersReady && (
                <ReadyGrades grades={ready} onChoose={() => select(ready.map(({ gradeId }) => gradeId))} />
              )}
              <SectionLabel>{selected.length > 0 ? `فحص الجدوى — ${names}` : 'فحص الجدوى'}</SectionLabel>
              {unplaced.length > 0 && <UnplacedLessons lessons={unplaced} />}
              {generation.isRefusedReport && (
                <Note icon="information-circle" color={colors.textMuted}>
                  <Text style={styles.text}>رفض الخادم التوليد بعد إعادة الفحص — المعطيات تغيّرت منذ آخر فحص.</Text>
                </Note>
              )}
              <FeasibilitySheet result={report} onFix={canEdit ? fix : undefined} />
              {inheritLocksFromPlanId && (
                <Note icon="pin" color={colors.brandNavy}>
                  <Text style={styles.text}>ستُحفظ الحصص المثبّتة من الخطة السابقة في مواضعها.</Text>
                </Note>
              )}
              {canEdit && (
                <>
                  <View style={styles.budget}>
                    <Text style={styles.text}>زمن التحسين</Text>
                    <InlineSelect
                      title="زمن التحسين (ثانية)"
                      minWidth={92}
                      value={budget}
                      options={BUDGETS}
                      onChange={setBudget}
                    />
                  </View>
                  <Text style={styles.hint}>زمن أطول يعطي جدولاً أقل كلفة عادةً، بحدّ أقصى 60 ثانية.</Text>
                  {errorText && (
                    <Text role="alert" style={styles.error}>
                      {errorText}
                    </Text>
                  )}
                  <Button
                    label={isOutdated ? 'جارٍ الفحص…' : selected.length > 0 ? `توليد جدول ${names}` : 'توليد الجدول'}
                    disabled={isBlocked}
                    onPress={() =>
                      void generation.start({
                        timeBudgetSeconds: budget,
                        ...(inheritLocksFromPlanId && { inheritLocksFromPlanId }),
                        ...(selected.length > 0 && { gradeIds: selected }),
                      })
                    }
                  />
                  {isBlocked && !isOutdated && (
                    <Text style={styles.error}>التوليد معطّل ما دام يوجد ❌ — أصلِح الأخطاء أعلاه أولاً.</Text>
                  )}
                </>
              )}
            </>
          );
        }}
      </Loaded>
    </Screen>
  );
}

/**
 * `hint` and `error` share the small caption style and differ only in colour.
 */
const styles = StyleSheet.create({
  text: { ...typography.body, color: colors.text },
  hint: { ...typography.caption, color: colors.textMuted },
  error: { ...typography.caption, color: colors.danger },
  budget: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
});
