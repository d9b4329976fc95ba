/*
 * Loads the guardian's children and decides where to go from there. Several children are listed as
 * cards, while an only child leads straight to the tabs. An account without a guardian ID gets an
 * error instead of a list. The decision is made again whenever the data changes, so a list that
 * shrinks to one child also moves on.
 */
import { StackActions, useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { openRoute, useAppNavigation } from '../../core/navigation';
import { useAuth } from '../../core/session/operations';
import { useGuardianChildren } from '../../features/students/familyQueries';
import type { GuardianChild } from '../../features/students/records';
import { Glass, LoadingView, Screen, Well } from '../../ui';
import { RowContent } from '../../ui/board';
import { Loaded, NotRefreshed, type Reading } from '../../ui/lists';
import { StateView } from '../../ui/student';
import { helpOf } from '../../ui/chrome';
import { HomeHero } from '../HomeHero';
import { ChildCard } from './ChildCard';

const help = helpOf('اضغط بطاقة أي ابن لعرض درجاته وحضوره ورسومه.');

/** Lets a guardian choose a child. With a single child it opens that child's tabs directly. */
export function ChildrenListScreen() {
  const navigation = useAppNavigation();
  const isFocused = useIsFocused();
  const guardianId = useAuth().user?.guardianId;
  // A stale time of 0 makes the list refetch on mounting, even if it is cached.
  const children = useGuardianChildren(guardianId, { staleTime: 0 });
  const onlyChild = children.data?.length === 1 ? children.data[0] : undefined;

  // Replacing removes this screen from the stack, so going back from an only child's tabs doesn't
  // land here and bounce forward again.
  useEffect(() => {
    // `replace` acts on the focused screen. While guardians switch accounts, that is the account screen, so this waits
    // for focus.
    if (onlyChild && isFocused) navigation.dispatch(StackActions.replace('StudentTabs', { studentId: onlyChild.id }));
  }, [navigation, onlyChild, isFocused]);

  // Loading also covers the moment before an only child's tabs open, so the list doesn't flash up.
  // Without a guardian ID this is skipped, and the error below appears at once.
  if (guardianId && (children.isPending || onlyChild)) return <LoadingView />;
  // `Loaded` gets the error just when there is no data. After a failed refresh the known children
  // therefore stay visible, and `Children` reports the failure above them from the original query.
  return (
    <View style={styles.page}>
      <HomeHero title="أبنائي" info={help} />
      {guardianId ? (
        <Loaded
          query={{ ...children, error: children.data ? null : children.error }}
          failureTitle="تعذّر تحميل القائمة"
          empty={
            <StateView
              title="لا يوجد أبناء"
              message="لم يتم ربط أي طالب بحسابك بعد."
              onRetry={() => void children.refetch()}
            />
          }
        >
          {(known) => <Children known={known} query={children} />}
        </Loaded>
      ) : (
        <StateView
          tone="error"
          title="حسابك غير مربوط ببيانات أبنائك"
          message="تعذّر ربط حسابك ببيانات أبنائك. تواصل مع إدارة المعهد."
        />
      )}
    </View>
  );
}

/**
 * `known` is the loaded list; `query` supplies the refresh and its error.
 */
function Children({ known, query }: { known: GuardianChild[]; query: Reading<GuardianChild[]> }) {
  const navigation = useAppNavigation();
  return (
    <Screen scroll edges={['left', 'right']} onRefresh={query.refetch}>
      {query.error && <NotRefreshed error={query.error} refetch={query.refetch} />}
      <Glass style={styles.heading}>
        <RowContent leading={<Well icon="users" tone="sec" />} title="أبنائي" subtitle="اختر ابناً لعرض تبويباته" />
      </Glass>
      {known.map((child, index) => (
        <ChildCard
          key={child.id}
          student={child}
          tone={TONES[index % TONES.length]!}
          onPress={() => openRoute(navigation, 'StudentTabs', { studentId: child.id })}
        />
      ))}
    </Screen>
  );
}

/**
 * Tones repeat by position: the fourth child has index 3, and 3 % 3 = 0 gives the first tone
 * again.
 */
const TONES = ['pri', 'sec', 'acc'] as const;

const styles = StyleSheet.create({
  page: { flex: 1 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
});
