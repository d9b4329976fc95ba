/*
 * Lists the year's plans as cards that open a plan, and lets editors delete drafts. The screen
 * owns the query, the delete mutation and the confirmation, while PlanCard only draws a summary
 * and calls back. Whether a card offers deletion is decided per plan in renderItem, by passing or
 * leaving out onDelete.
 */
import { StyleSheet, View } from 'react-native';

import { formatDateTime } from '../../../core/dates';
import { showFailure } from '../../../core/writes/news';
import { colors, EmptyState, KitBadge, Screen, SectionCard, showAppAlert, Text, typography } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { LongList } from '../../../ui/lists';
import { SkeletonPage } from '../parts/Skeletons';
import { scopeLabel } from '../plans';
import { useCanEditTimetable, useDeletePlan, usePlans } from '../queries';
import type { PlanSummary } from '../records';
import type { TimetablingScreenProps } from '../routes';

/** All plans of the year, drafts and published ones. */
export function PlansListScreen({ navigation }: TimetablingScreenProps<'PlansList'>) {
  const canEdit = useCanEditTimetable();
  const query = usePlans();
  const { mutateAsync: remove } = useDeletePlan();
  // Only asks; the plan is removed when the destructive button is pressed. Cancel has no handler,
  // so it changes nothing. The id is captured here, so the answer applies to the card that was
  // pressed.
  const askToDelete = (id: string) =>
    showAppAlert('حذف المسودّة', 'ستُحذف هذه المسودّة نهائياً. الخطة المعتمدة لا تتأثر.', [
      { text: 'إلغاء', style: 'cancel' },
      {
        text: 'حذف',
        style: 'destructive',
        // mutateAsync returns a promise that rejects when the deletion fails. The catch turns that
        // into a message; without it the rejection would go unhandled and the person would see
        // nothing.
        onPress: () => void remove(id).catch((error) => showFailure('تعذّر الحذف', error)),
      },
    ]);

  // The skeleton shows only while there is neither data nor an error. After a first load that
  // failed, the code goes on to LongList, which receives the query along with an empty array, so
  // the screen doesn't wait forever.
  if (!query.data && !query.error) {
    return <SkeletonPage rows={5} height={84} />;
  }
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={query}
        data={query.data ?? []}
        keyOf={({ id }) => id}
        gap={10}
        renderItem={(plan) => (
          <PlanCard
            plan={plan}
            onPress={() => navigation.navigate('PlanView', { planId: plan.id })}
            onDelete={canEdit && plan.status === 'DRAFT' ? () => askToDelete(plan.id) : undefined}
          />
        )}
        empty={<EmptyState title="لا توجد خطط بعد" description="ولّد أول جدول من شاشة «توليد جدول جديد»." />}
      />
    </Screen>
  );
}

interface CardProps {
  plan: PlanSummary;
  onPress: () => void;
  /**
   * Left out for published plans and for people who can't edit; the card then has no delete
   * button.
   */
  onDelete?: () => void;
}

function PlanCard({ plan, onPress, onDelete }: CardProps) {
  const { status, entryCount, score, grades, createdAt, publishedAt } = plan;
  // Every status other than PUBLISHED is labelled as a draft.
  const isPublished = status === 'PUBLISHED';
  // A missing entryCount is shown as 0. The publication line depends on publishedAt being set, not
  // on the status, so formatDateTime is not called with an empty date there.
  return (
    <SectionCard onPress={onPress} style={styles.card}>
      <View style={styles.line}>
        <KitBadge label={isPublished ? 'معتمدة' : 'مسودّة'} tone={isPublished ? 'success' : 'neutral'} />
        <Text style={styles.text}>{entryCount ?? 0} حصة</Text>
        <Text style={styles.cost}>الكلفة {score.total}</Text>
      </View>
      <Text style={styles.text}>{scopeLabel(grades)}</Text>
      <Text style={styles.time}>أُنشئت {formatDateTime(createdAt)}</Text>
      {publishedAt && <Text style={styles.time}>اعتُمدت {formatDateTime(publishedAt)}</Text>}
      {onDelete && (
        <Press onPress={onDelete} aria-label="حذف المسودّة" style={styles.delete}>
          <Ionicon name="trash-outline" size={16} color={colors.danger} />
          <Text style={styles.deleteLabel}> حذف المسودّة</Text>
        </Press>
      )}
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { ...typography.body, color: colors.text },
  cost: { ...typography.subtitle, marginStart: 'auto', color: colors.brandNavy },
  time: { ...typography.caption, color: colors.textMuted },
  delete: { minHeight: 44, flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  deleteLabel: { ...typography.caption, fontWeight: '600', color: colors.danger },
});
