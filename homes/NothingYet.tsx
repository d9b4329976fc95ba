import { StyleSheet, View } from 'react-native';

import { EmptyNote } from '../ui';

/** Stands where a feature is still to come; about the institute's records it says nothing. */
export const NothingYet = () => (
  <View style={styles.centred}>
    <EmptyNote text="شاشات هذا القسم لم تُضف إلى التطبيق بعد." />
  </View>
);

const styles = StyleSheet.create({ centred: { flex: 1, justifyContent: 'center' } });
