import { StyleSheet, View } from 'react-native';

import { EmptyNote } from '../ui';
import { HomeHero } from './HomeHero';

/** Stands where a feature is still to come; about the institute's records it says nothing. */
export const NothingYet = () => (
  <View style={styles.centred}>
    <EmptyNote text="شاشات هذا القسم لم تُضف إلى التطبيق بعد." />
  </View>
);

/** A tab without a stack, whose screen is still to come. */
export const emptyTab = (title: string) =>
  function EmptyTab() {
    return (
      <View style={styles.page}>
        <HomeHero title={title} />
        <NothingYet />
      </View>
    );
  };

const styles = StyleSheet.create({
  page: { flex: 1 },
  centred: { flex: 1, justifyContent: 'center' },
});
