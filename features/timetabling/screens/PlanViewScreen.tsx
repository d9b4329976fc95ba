/*
 * Loads one plan by the planId route parameter and shows it as a timetable grid that can be
 * browsed by day, section or teacher. The screen component handles only loading and the empty
 * plan, and passes a filled plan to PlanBoard. There usePlanBrowser holds the selection that the
 * toolbar, day tabs, grid and export sheet all read, so they stay in step. Editing happens on
 * another screen, reached through onEdit with the same planId.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { centeredColumn, colors, DButton, EmptyState, KitBadge, Screen, spacing } from '../../../ui';
import { Loaded } from '../../../ui/lists';
import { DayTabs } from '../parts/plan/DayTabs';
import { ExportPdfSheet } from '../parts/plan/ExportPdfSheet';
import { PeriodGrid } from '../parts/plan/PeriodGrid';
import { PlanPage } from '../parts/plan/PlanPage';
import { PlanToolbar } from '../parts/plan/PlanToolbar';
import { ScoreCardPanel } from '../parts/plan/ScoreCardPanel';
import { usePlanBrowser } from '../parts/plan/usePlanBrowser';
import { SkeletonPage } from '../parts/Skeletons';
import { entriesOfTeacher, scopeLabel, teacherGapCount } from '../plans';
import { useCanEditTimetable, usePlan, useTimetableSettings } from '../queries';
import type { TimetablePlan } from '../records';
import type { TimetablingScreenProps } from '../routes';

/** Shows a plan, and prints it. */
export function PlanViewScreen({ navigation, route }: TimetablingScreenProps<'PlanView'>) {
  const { planId, focusEntryId } = route.params;
  // PlanBoard is a separate component because its hooks need a loaded plan: they start only once
  // Loaded has one and it has entries. A plan without entries gets an explanation instead of an
  // empty grid.
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <Loaded query={usePlan(planId)} waiting={<SkeletonPage rows={7} height={54} />}>
        {(plan) =>
          plan.entries.length === 0 ? (
            <EmptyState
              title="الخطة فارغة"
              description="لم تُوضع أي حصة في هذه الخطة — راجع المنهاج وتوفّر الأساتذة ثم أعد التوليد."
            />
          ) : (
            <PlanBoard
              plan={plan}
              focusEntryId={focusEntryId}
              onEdit={() => navigation.navigate('PlanEdit', { planId })}
            />
          )
        }
      </Loaded>
    </Screen>
  );
}

interface BoardProps {
  plan: TimetablePlan;
  /**
   * Lesson to bring into view and highlight in the grid; undefined when the route names none.
   */
  focusEntryId?: string;
  onEdit: () => void;
}

function PlanBoard({ plan, focusEntryId, onEdit }: BoardProps) {
  const { entries, grades, status, score } = plan;
  // The hook stands left of && so that it runs on every render. With the status test first, a
  // published plan would skip it and break React's fixed order of hooks.
  const canEdit = useCanEditTimetable() && status === 'DRAFT';
  // The board doesn't wait for the settings: until they arrive, the grid and the export sheet get
  // an empty list of breaks.
  const breaks = useTimetableSettings().data?.breaks ?? [];
  const browser = usePlanBrowser(plan);
  const { structure, shown, day, mode, section, teacher, sections, teachers } = browser;
  const [isExporting, setExporting] = useState(false);

  // Also runs after the first render, and with an undefined focusEntryId when no lesson was asked
  // for.
  useEffect(() => {
    browser.showLesson(focusEntryId);
    // Runs only for a new plan or another highlighted lesson, so that it doesn't override the person's own selection.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [focusEntryId, entries]);

  // Adds the teacher's number of gaps to the name in the toolbar. With 2 gaps the label reads
  // "name — 2 فجوة"; with 0 it is the bare name. The count covers all the plan's entries, not just
  // those shown for the selected day.
  const withGaps = ({ id, name }: { id: string; name: string }) => {
    const gaps = teacherGapCount(entriesOfTeacher(entries, id), structure);
    return gaps > 0 ? `${name} — ${gaps} فجوة` : name;
  };

  // Without the edit button, the export button turns primary and fills the row. With it, export
  // becomes soft and keeps its own width, while edit takes the rest.
  return (
    <>
      <PlanPage browser={browser}>
        <PlanToolbar browser={browser} teacherLabel={withGaps}>
          {status === 'PUBLISHED' && <KitBadge label="معتمدة" tone="success" />}
          {grades.length > 0 && <KitBadge label={scopeLabel(grades)} />}
        </PlanToolbar>
        <DayTabs structure={structure} value={day} onChange={browser.setDay} countFor={browser.countOn} />
        <PeriodGrid
          structure={structure}
          breaks={breaks}
          entries={shown}
          dayOfWeek={day}
          mode={mode}
          highlightEntryId={focusEntryId}
        />
        <ScoreCardPanel score={score} onShowDetail={browser.showDetail} />
      </PlanPage>
      <View style={styles.actions}>
        <DButton
          label="تصدير PDF"
          aria-label="تصدير البرنامج PDF"
          icon="file"
          variant={canEdit ? 'soft' : 'primary'}
          style={[styles.button, !canEdit && styles.fill]}
          onPress={() => setExporting(true)}
        />
        {canEdit && <DButton label="تعديل الجدول" style={[styles.button, styles.fill]} onPress={onEdit} />}
      </View>
      <ExportPdfSheet
        visible={isExporting}
        onClose={() => setExporting(false)}
        plan={plan}
        structure={structure}
        breaks={breaks}
        mode={mode}
        section={section}
        teacher={teacher}
        sectionCount={sections.length}
        teacherCount={teachers.length}
      />
    </>
  );
}

const styles = StyleSheet.create({
  actions: {
    ...centeredColumn,
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderTopWidth: 1,
    borderTopColor: colors.border,
  },
  // Both labels only just fit on the narrowest phones.
  button: { paddingHorizontal: 10 },
  fill: { flex: 1 },
});
