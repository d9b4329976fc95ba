/*
 * Confirms that a password reset was requested and leads on to entering the code or back to login.
 * The route params are handed unchanged to the ResetPassword screen, so the account named there is
 * the one this screen was opened with.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { StyleSheet } from 'react-native';

import { openRoute } from '../../../core/navigation';
import { strings } from '../../../core/text/strings';
import { Button, ltr, Text, theme } from '../../../ui';
import { BadgePage } from '../parts/BadgePage';
import type { AuthRoutes } from '../routes';

export function ForgotPasswordSentScreen({
  navigation,
  route,
}: NativeStackScreenProps<AuthRoutes, 'ForgotPasswordSent'>) {
  const { email } = route.params;
  const { title, message, genericMessage, enterCode, backToLogin } = strings.forgotPasswordSent;
  // A missing or empty email selects the generic message. Otherwise the address goes through ltr
  // before it is put into the sentence.
  return (
    <BadgePage icon="checkmark-circle-outline" tone="success" title={title}>
      <Text style={[styles.message, { color: theme().ink2 }]}>{email ? message(ltr(email)) : genericMessage}</Text>
      <Button
        label={enterCode}
        onPress={() => openRoute(navigation, 'ResetPassword', route.params)}
        testID="forgot-password-sent-enter-code"
      />
      <Button variant="secondary" label={backToLogin} onPress={() => openRoute(navigation, 'Login')} />
    </BadgePage>
  );
}

const styles = StyleSheet.create({ message: { fontSize: 14, lineHeight: 24, textAlign: 'center' } });
