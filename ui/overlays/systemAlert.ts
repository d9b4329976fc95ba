import { Alert } from 'react-native';

import type { AppAlertButton } from '../../core/alert';

/** The platform's own dialog, for what ends with money or a file. */
export const systemAlert = (title: string, message?: string, buttons?: AppAlertButton[]) =>
  Alert.alert(title, message, buttons);
