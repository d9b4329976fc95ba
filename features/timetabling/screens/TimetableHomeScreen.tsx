/*
 * Gathers four queries into one overview of the timetable's preparation, with a card for the
 * settings, the teachers, the curriculum and the published plan. Nothing is drawn from partial
 * data: allOf joins the queries, and the cards appear when Loaded hands over all the results. The
 * cards compute their figures from these and leave navigation to the screen, except for
 * PublishedPlan, which opens its plan itself.
 */
import { StyleSheet } from 'react-native';

import { formatDate } from '../../../core/dates';
import { Button, colors, Screen, SectionCard, Text, typography } from '../../../ui';
import { allOf, Loaded } from '../../../ui/lists';
import { SkeletonRows } from '../parts/Skeletons';
import { SummaryCard } from '../parts/SummaryCard';
import { scopeLabel } from '../plans';
import {
  useCanEditTimetable,
  useCurriculum,
  usePlans,
  useTeacherAvailabilityList,
  useTimetableSettings,
} from '../queries';
import { curriculumReadiness, teacherReadiness } from '../readiness';
import type { GradeCurriculum, PlanSummary, TeacherAvailability, TimetableSettingsRecord } from '../records';
import type { TimetablingScreenProps } from '../routes';

/**
 * Taken from the screen's own props, so that PublishedPlan can navigate with the same checked
 * routes and parameters.
 */
type Navigation = TimetablingScreenProps<'TimetableHome'>['navigation'];

/** The status of each preparation step, with links to the steps and the plans. */
export function TimetableHomeScreen({ navigation }: TimetablingScreenProps<'TimetableHome'>) {
  // This is the query; inside the render function below, teachers is the loaded list and hides
  // this name.
  const teachers = useTeacherAvailabilityList();
  // The joined query also supplies refetch, which pulling down the screen calls.
  const query = allOf({
    settings: useTimetableSettings(),
    teachers,
    curricula: useCurriculum(),
    plans: usePlans(),
  });
  const canEdit = useCanEditTimetable();

  return (
    <Screen scroll onRefresh={query.refetch}>
      <Loaded query={query} waiting={<SkeletonRows rows={5} height={96} />}>
        {({ settings, teachers, curricula, plans }) => {
          // With 2 drafts the button reads "كل الخطط (2 مسودّة)"; with none the brackets are left
          // out.
          const drafts = plans.filter(({ status }) => status === 'DRAFT').length;
          // find returns the first published plan in the order of the list, or undefined, for
          // which PublishedPlan has its own text. Only people who can edit get the button for
          // generating.
          return (
            <>
              <SettingsCard settings={settings} onPress={() => navigation.navigate('TimetableSettings')} />
              <TeachersCard teachers={teachers} onPress={() => navigation.navigate('TeacherAvailabilityList')} />
              <CurriculumCard curricula={curricula} onPress={() => navigation.navigate('Curriculum')} />
              <PublishedPlan plan={plans.find(({ status }) => status === 'PUBLISHED')} navigation={navigation} />
              {canEdit && <Button label="توليد جدول جديد" onPress={() => navigation.navigate('Generate')} />}
              <Button
                label={drafts > 0 ? `كل الخطط (${drafts} مسودّة)` : 'كل الخطط'}
                variant="secondary"
                onPress={() => navigation.navigate('PlansList')}
              />
            </>
          );
        }}
      </Loaded>
    </Screen>
  );
}

function SettingsCard({ settings, onPress }: { settings: TimetableSettingsRecord; onPress: () => void }) {
  const { workingDays, periodsPerDay, periodDurationMinutes, weeklySlots } = settings;
  return (
    <SummaryCard
      icon="time-outline"
      title="الإعدادات الزمنية"
      value={`${workingDays.length} أيام · ${periodsPerDay} حصص · ${periodDurationMinutes} دقيقة`}
      footer={`${weeklySlots} خانة أسبوعياً`}
      onPress={onPress}
    />
  );
}

function TeachersCard({ teachers, onPress }: { teachers: TeacherAvailability[]; onPress: () => void }) {
  // Overloaded teachers are reported as the card's problem, apart from the main line. Undefined
  // instead of a text leaves the card without one, so a count of 0 isn't shown as a problem.
  const { total, free, constrained, overloaded } = teacherReadiness(teachers);
  return (
    <SummaryCard
      icon="people-outline"
      title="توفّر الأساتذة"
      value={total === 0 ? 'لا أساتذة بعد' : `${free} من ${total} أستاذاً متوفّرون بالكامل، ${constrained} لهم قيود`}
      problem={overloaded > 0 ? `${overloaded} عبؤه يتجاوز توفّره` : undefined}
      onPress={onPress}
    />
  );
}

function CurriculumCard({ curricula, onPress }: { curricula: GradeCurriculum[]; onPress: () => void }) {
  const { total, ready, missing, over } = curriculumReadiness(curricula);
  // With 3 grades ready and 1 missing this gives "3 صفوف مضبوطة · 1 بلا منهاج"; the second part is
  // dropped when none is missing.
  const value = `${ready} صفوف مضبوطة${missing > 0 ? ` · ${missing} بلا منهاج` : ''}`;
  // The meter is a percentage: 3 ready grades of 4 give 75. Without grades it is set to 0, because
  // 0 / 0 would give NaN.
  return (
    <SummaryCard
      icon="book-outline"
      title="المنهاج"
      value={total === 0 ? 'لا صفوف بعد' : value}
      problem={over > 0 ? `${over} يتجاوز الخانات` : undefined}
      meter={total === 0 ? 0 : (100 * ready) / total}
      onPress={onPress}
    />
  );
}

function PublishedPlan({ plan, navigation }: { plan?: PlanSummary; navigation: Navigation }) {
  // False both without a plan and for a plan whose grades list is empty. Only a plan that names
  // grades is titled as the latest published one; otherwise the title speaks of the current one.
  const isForSomeGrades = !!plan?.grades.length;
  // A missing entryCount is shown as 0 and a missing publishedAt as a dash, so formatDate only
  // gets a date that is set.
  return (
    <SectionCard style={styles.published}>
      <Text style={styles.title}>{isForSomeGrades ? 'آخر خطة معتمدة' : 'الخطة المعتمدة حالياً'}</Text>
      {plan ? (
        <>
          <Text style={styles.text}>
            {scopeLabel(plan.grades)} · {plan.entryCount ?? 0} حصة · معتمدة منذ{' '}
            {plan.publishedAt ? formatDate(plan.publishedAt) : '—'}
          </Text>
          <Button
            label="عرض الجدول المعتمد"
            variant="secondary"
            onPress={() => navigation.navigate('PlanView', { planId: plan.id })}
          />
        </>
      ) : (
        <Text style={styles.text}>لا خطة معتمدة بعد — ولّد جدولاً ثم اعتمده ليُكتب في جدول الحصص.</Text>
      )}
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  published: { gap: 10 },
  title: { ...typography.subtitle, color: colors.text },
  text: { ...typography.body, color: colors.textMuted },
});
