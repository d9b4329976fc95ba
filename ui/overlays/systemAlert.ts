import { Alert } from 'react-native';

import { ACKNOWLEDGE, type AppAlertButton } from '../../core/alert';

/** The platform's own dialog, for what ends with money or a file. */
export const systemAlert = (title: string, message?: string, buttons: readonly AppAlertButton[] = ACKNOWLEDGE) =>
  Alert.alert(title, message, [...buttons]);
