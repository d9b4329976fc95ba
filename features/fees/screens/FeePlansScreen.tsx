/*
 * Lists the fee plans under a filter chip and leads to the form and to bulk assignment. The chosen
 * filter becomes the query's parameters, so changing it asks for another list instead of sifting
 * the loaded one. A card opens its plan or starts a bulk assignment with that plan preselected;
 * the bottom button opens the form without an id, which means a new plan.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import { BottomBar, Button, EmptyState, Screen } from '../../../ui';
import { ChoiceChips } from '../../../ui/formkit';
import { LongList } from '../../../ui/lists';
import { PlanCard } from '../parts/PlanCard';
import { useFeePlans } from '../queries';
import type { FeeRoutes } from '../routes';

const FILTERS = [
  { key: 'ALL', label: 'الكل' },
  { key: 'ACTIVE', label: 'مفعّلة' },
  { key: 'INACTIVE', label: 'غير مفعّلة' },
] as const;

/**
 * Derived from the chips, which works because as const keeps their keys literal: 'ALL', 'ACTIVE'
 * or 'INACTIVE'.
 */
type Filter = (typeof FILTERS)[number]['key'];

/** The fee plans of the school year. */
export function FeePlansScreen({ navigation }: NativeStackScreenProps<FeeRoutes, 'FeePlans'>) {
  const [filter, setFilter] = useState<Filter>('ALL');
  // ALL sends no condition at all, since isActive: false would mean inactive plans only. ACTIVE
  // gives true and INACTIVE gives false.
  const plans = useFeePlans(filter === 'ALL' ? undefined : { isActive: filter === 'ACTIVE' });
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={plans}
        failureTitle="تعذّر تحميل خطط الرسوم"
        data={plans.data ?? []}
        keyOf={({ id }) => id}
        gap={10}
        renderItem={(plan) => (
          <PlanCard
            plan={plan}
            onPress={() => navigation.navigate('FeePlanForm', { id: plan.id })}
            onBulkAssign={() => navigation.navigate('BulkAssignFeePlan', { feePlanId: plan.id })}
          />
        )}
        header={<ChoiceChips stretch options={FILTERS} value={filter} onChange={setFilter} testID="fee-plans-filter" />}
        empty={
          <EmptyState
            icon="file"
            title="لا توجد خطط رسوم"
            description="الخطة قالب: مبلغ سنوي يُقسَّم أقساطاً بمواعيد محدَّدة، ثم تُسنَد لمن يخصّه."
          />
        }
      />
      <BottomBar>
        <Button label="+ خطة رسوم جديدة" onPress={() => navigation.navigate('FeePlanForm', {})} testID="fee-plan-new" />
      </BottomBar>
    </Screen>
  );
}
