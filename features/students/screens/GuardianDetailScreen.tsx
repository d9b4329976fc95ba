/*
 * Shows one guardian with the children linked to them and a part for adding more. The query is
 * keyed by whichever ids the route carries, and `Loaded` renders the parts once there is a
 * guardian. Both lists report their failures to one shared state, so a failed addition also clears
 * the message of an earlier failed removal.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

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
  // Only the latest failure, which is shown next to the button that caused it.
  const [failure, setFailure] = useState<{ of: 'removal' | 'addition'; text?: string }>();
  // Until the guardian has loaded, the title is the name from the route, if there was one.
  useScreenTitle(query.data?.fullName ?? fullName);
  return (
    <Screen onRefresh={query.refetch} contentStyle={styles.page}>
      {/* `Loaded` keeps its children mounted when a refetch fails, so the students selected for adding stay. */}
      <Loaded query={query} failureTitle="تعذّر تحميل بيانات ولي الأمر">
        {(guardian) => (
          <>
            <GuardianCard guardian={guardian} />
            <Children
              guardian={guardian}
              failure={failure?.of === 'removal' ? failure.text : undefined}
              onFailure={(text) => setFailure({ of: 'removal', text })}
            />
            <AddChildren
              guardian={guardian}
              failure={failure?.of === 'addition' ? failure.text : undefined}
              onFailure={(text) => setFailure({ of: 'addition', text })}
            />
          </>
        )}
      </Loaded>
    </Screen>
  );
}

/**
 * Lets the content grow to the full height of the screen when there is little to show.
 */
const styles = StyleSheet.create({ page: { flexGrow: 1 } });
