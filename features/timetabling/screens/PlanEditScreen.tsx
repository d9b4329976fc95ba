/*
 * Lets people move the lessons of a draft by tapping: the first tap selects a lesson, the second
 * chooses its new slot. `PlanEditScreen` loads the plan and admits only drafts and people with the
 * right to edit. `PlanEditor` then works out a verdict for the slots of the selected lesson, and
 * only a valid one hands the move to `useMoves`. The cost bar and the score panel show the same
 * change in score, and publishing leads to the read-only view.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatTimeRange } from '../../../core/dates';
import { DAY_NAMES_AR } from '../../../core/weekdays';
import { showFailure } from '../../../core/writes/news';
import { Button, centeredColumn, DButton, ErrorView, Screen, showAppAlert, spacing } from '../../../ui';
import { Loaded } from '../../../ui/lists';
import { CostBar } from '../parts/edit/CostBar';
import { MoveHint, MoveWarning } from '../parts/edit/hints';
import { useMoves } from '../parts/edit/useMoves';
import { usePublishing } from '../parts/edit/usePublishing';
import { DayTabs } from '../parts/plan/DayTabs';
import { PeriodGrid } from '../parts/plan/PeriodGrid';
import { PlanPage } from '../parts/plan/PlanPage';
import { PlanToolbar } from '../parts/plan/PlanToolbar';
import { ScoreCardPanel } from '../parts/plan/ScoreCardPanel';
import { usePlanBrowser } from '../parts/plan/usePlanBrowser';
import { SkeletonPage } from '../parts/Skeletons';
import { slotKey, verdictMap, windowsOf } from '../plans';
import {
  useCanEditTimetable,
  usePlan,
  useSetEntryLock,
  useTeacherAvailabilityList,
  useTimetableSettings,
} from '../queries';
import type { PlanEntry, TimetablePlan } from '../records';
import type { TimetablingScreenProps } from '../routes';
import { periodLabel } from '../time';

type Navigation = TimetablingScreenProps<'PlanEdit'>['navigation'];

/** Edits a draft by moving lessons, and publishes it. */
export function PlanEditScreen({ navigation, route }: TimetablingScreenProps<'PlanEdit'>) {
  const { planId } = route.params;
  const canEdit = useCanEditTimetable();
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <Loaded query={usePlan(planId)} waiting={<SkeletonPage rows={7} height={54} />}>
        {(plan) => {
          const isPublished = plan.status === 'PUBLISHED';
          // The editor is a component of its own because its hooks need a loaded plan. The status
          // is checked in every render, so the editor gives way as soon as the plan's data says it
          // is published.
          if (canEdit && !isPublished) return <PlanEditor plan={plan} navigation={navigation} />;
          return (
            <ErrorView
              message={isPublished ? 'الخطة معتمدة ولا تُعدَّل. ولّد خطة جديدة للتعديل.' : 'لا صلاحية لتعديل الجدول.'}
              onRetry={() => navigation.replace('PlanView', { planId })}
              isNotice={isPublished}
            />
          );
        }}
      </Loaded>
    </Screen>
  );
}

function PlanEditor({ plan, navigation }: { plan: TimetablePlan; navigation: Navigation }) {
  const { id: planId, entries, grades, score } = plan;
  // Both lists are undefined until their queries have data. The page is shown without waiting for
  // them, and the verdicts are computed again once the teachers arrive.
  const breaks = useTimetableSettings().data?.breaks;
  const teachers = useTeacherAvailabilityList().data;
  const browser = usePlanBrowser(plan);
  const { structure, shown, day, mode } = browser;

  const [selectedId, setSelectedId] = useState<string>();
  // Only the id is kept in the state. Looking the lesson up in the current entries gives its
  // present slot and lock, and nothing is selected if it is gone.
  const selected = entries.find(({ id }) => id === selectedId);
  const deselect = () => setSelectedId(undefined);
  // Undefined without a selection. Remembered because the check compares the lesson with the
  // plan's entries, and recomputed when those change, since a move can free or fill slots.
  const verdicts = useMemo(
    () => selected && verdictMap(selected, entries, structure, windowsOf(teachers, selected.teacherId)),
    [selected, entries, structure, teachers],
  );

  // Another lesson may have been selected while the move was being saved.
  const moves = useMoves(plan, (movedId) => setSelectedId((current) => (current === movedId ? undefined : current)));
  // The editor has no use for a published plan, so the view replaces it, and going back doesn't
  // return here.
  const publishing = usePublishing(plan, moves.allSaved, () => navigation.replace('PlanView', { planId }));
  const { mutateAsync: setLock } = useSetEntryLock(planId);

  // Handles a tap in three steps: without a selection it selects the lesson in the slot, or
  // nothing if the slot is empty; on the selected lesson it deselects; anywhere else it tries to
  // move.
  const press = (periodIndex: number, entry: PlanEntry | undefined) => {
    if (!selected) return setSelectedId(entry?.id);
    if (entry?.id === selected.id) return deselect();
    // Uses the day on display, not the lesson's own. A lesson selected on one day can therefore be
    // moved to period 4 of another after switching tabs.
    const verdict = verdicts?.get(slotKey(day, periodIndex));
    // A missing verdict counts as invalid. The selection survives a refusal, so that another slot
    // can be tried at once.
    if (verdict?.valid) moves.move(selected, { dayOfWeek: day, periodIndex });
    else showAppAlert('خانة غير صالحة', verdict?.reason ?? 'لا يمكن النقل هنا.');
  };

  // Failures are caught and shown here, so the caller can ignore the promise.
  const toggleLock = ({ id, isLocked }: PlanEntry) =>
    setLock({ entryId: id, locked: !isLocked }).catch((error: unknown) => showFailure('تعذّر تغيير التثبيت', error));

  // The period index isn't needed, because the lesson carries its own. An empty slot has no menu.
  const openLessonMenu = (_: number, entry: PlanEntry | undefined) => {
    if (!entry) return;
    const { subjectName, sectionName, teacherName, dayOfWeek, periodIndex, startTime, endTime, isLocked } = entry;
    const when = [DAY_NAMES_AR[dayOfWeek], periodLabel(periodIndex), formatTimeRange(startTime, endTime)].join(' · ');
    // The menu works with the lesson as it was when it opened, so the lock button does what its
    // label says. Undo is listed only while there is a move to take back.
    showAppAlert(`${subjectName} · ${sectionName}`, `${teacherName ?? 'بلا أستاذ'}\n${when}`, [
      { text: isLocked ? '📌 إزالة التثبيت' : '📌 تثبيت', onPress: () => void toggleLock(entry) },
      ...(moves.undo ? [{ text: '↩️ تراجع عن آخر نقلة', onPress: moves.undo }] : []),
      { text: 'إغلاق', style: 'cancel' },
    ]);
  };

  // Showing a score detail clears the selection only if `showDetail` reports success. Generating
  // again passes on the plan's grades; a plan for the whole school has none, and the empty list
  // keeps that meaning.
  return (
    <>
      <CostBar total={score.total} delta={moves.delta} isSending={moves.isSending} onUndo={moves.undo} />
      <View style={styles.hint}>
        <MoveHint selected={selected} />
        {moves.warning && <MoveWarning text={moves.warning} onDismiss={moves.dismissWarning} />}
      </View>
      <PlanPage browser={browser}>
        <PlanToolbar browser={browser} onLeave={deselect} />
        <DayTabs structure={structure} value={day} onChange={browser.setDay} countFor={browser.countOn} />
        <PeriodGrid
          structure={structure}
          breaks={breaks}
          entries={shown}
          dayOfWeek={day}
          mode={mode}
          selectedEntryId={selected?.id}
          verdicts={verdicts}
          onPressSlot={press}
          onLongPressSlot={openLessonMenu}
        />
        <ScoreCardPanel
          score={score}
          delta={moves.delta}
          onShowDetail={(item, detail) => browser.showDetail(item, detail) && deselect()}
        />
      </PlanPage>
      <View style={styles.actions}>
        <DButton
          label="إعادة توليد مع الحفاظ على المثبّتات"
          variant="ghost"
          style={styles.wide}
          onPress={() =>
            navigation.navigate('Generate', { inheritLocksFromPlanId: planId, gradeIds: grades.map(({ id }) => id) })
          }
        />
        <Button
          label={publishing.isPublishing ? 'جارٍ الاعتماد…' : 'اعتماد النسخة النهائية'}
          disabled={publishing.isPublishing}
          onPress={publishing.ask}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  hint: { ...centeredColumn, paddingHorizontal: spacing.md, paddingVertical: 6, gap: 6 },
  actions: { ...centeredColumn, gap: spacing.sm, padding: spacing.md },
  // The label only just fits on the narrowest phones.
  wide: { paddingHorizontal: 8 },
});
