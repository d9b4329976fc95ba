/*
 * Confirms a finished password reset. It has no state or timer, so it stays for as long as the
 * parent renders it, and its status role marks it as a status message for screen readers.
 */
import { StyleSheet, View } from 'react-native';

import { strings } from '../../../core/text/strings';
import { Icon, Text, theme } from '../../../ui';

export function ResetBanner() {
  const { success, successSoft } = theme();
  return (
    <View role="status" style={[styles.banner, { backgroundColor: successSoft }]}>
      <Icon name="check" size={18} color={success} />
      <Text style={[styles.text, { color: success }]}>{strings.resetPassword.successBanner}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12, borderRadius: 12 },
  text: { flex: 1, fontSize: 13, lineHeight: 20, fontWeight: '600' },
});
