export interface AppAlertButton {
  text: string;
  style?: 'cancel' | 'destructive' | 'default';
  onPress?: () => void;
}

export interface AppAlert {
  title: string;
  message?: string;
  buttons: readonly AppAlertButton[];
}

/** For an alert that only tells something. */
export const ACKNOWLEDGE: readonly AppAlertButton[] = [{ text: 'حسناً' }];

let show: ((alert: AppAlert) => void) | null = null;

/** The mounted host renders the alerts; without one they are dropped. Returns a function that unregisters the host. */
export function registerAlertHost(host: (alert: AppAlert) => void) {
  show = host;
  return () => {
    if (show === host) show = null;
  };
}

/** Shows an alert above everything. It replaces an open one, whose buttons then never run. */
export function showAppAlert(title: string, message?: string, buttons?: readonly AppAlertButton[]) {
  show?.({ title, message, buttons: buttons?.length ? buttons : ACKNOWLEDGE });
}

export function confirmLogout(onConfirm: () => void) {
  showAppAlert('تسجيل الخروج؟', 'سيتم إنهاء جلستك على هذا الجهاز.', [
    { text: 'إلغاء', style: 'cancel' },
    { text: 'خروج', style: 'destructive', onPress: onConfirm },
  ]);
}
