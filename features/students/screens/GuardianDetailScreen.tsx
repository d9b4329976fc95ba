import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useOneAtATime } from '../../../core/useOneAtATime';
import { FailureLine } from '../../../ui';
import { Loaded } from '../../../ui/lists';
import { Screen } from '../../../ui/student';
import { AddChildren } from '../parts/guardian/AddChildren';
import { Children } from '../parts/guardian/Children';
import { GuardianCard } from '../parts/guardian/GuardianCard';
import { useScreenTitle } from '../parts/useScreenTitle';
import { useGuardianDetail } from '../queries';
import type { StudentRoutes } from '../routes';

export function GuardianDetailScreen() {
  const { guardianId, userId, fullName } = useRoute<RouteProp<StudentRoutes, 'GuardianDetail'>>().params;
  const query = useGuardianDetail({ guardianId, userId });
  const [refresh, refreshing] = useOneAtATime(query.refetch);
  const [failure, setFailure] = useState<string>();
  useScreenTitle(query.data?.fullName ?? fullName);
  return (
    <Screen onRefresh={refresh} refreshing={refreshing} contentStyle={styles.page}>
      {/* The children chosen for adding stay when the guardian can't be read again. */}
      <Loaded query={query} failureTitle="تعذّر تحميل بيانات ولي الأمر">
        {(guardian) => (
          <>
            <GuardianCard guardian={guardian} />
            <Children guardian={guardian} onFailure={setFailure} />
            <AddChildren guardian={guardian} onFailure={setFailure} />
            <FailureLine text={failure} />
          </>
        )}
      </Loaded>
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { flexGrow: 1 } });
