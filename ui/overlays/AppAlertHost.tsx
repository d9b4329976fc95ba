import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { DButton } from '../board';
import { registerAlertHost, type AppAlert, type AppAlertButton } from './alert';
import { OverlayWindow } from './OverlayWindow';

const variants = { cancel: 'ghost', destructive: 'danger', default: 'primary' } as const;

/** Draws the alerts raised by `showAppAlert`; mounted once, beside the app's navigator. */
export function AppAlertHost() {
  // A closed alert is kept: its card is still seen while it fades away.
  const [{ alert, open }, setShown] = useState<{ alert: AppAlert | null; open: boolean }>({ alert: null, open: false });
  useEffect(() => registerAlertHost((next) => setShown({ alert: next, open: true })), []);
  const close = () => setShown({ alert, open: false });

  if (!alert) return null;
  // Closed first, so that an action may raise the next alert.
  const press = (button: AppAlertButton) => {
    if (!open) return;
    close();
    button.onPress?.();
  };
  return (
    <OverlayWindow visible={open} placement="center" label={alert.title} onClose={close} aboveAll>
      <AlertCard alert={alert} onPress={press} />
    </OverlayWindow>
  );
}

function AlertCard({ alert, onPress }: { alert: AppAlert; onPress: (button: AppAlertButton) => void }) {
  const { surface, glassLine, ink, ink2 } = theme();
  const sideBySide = alert.buttons.length <= 2;
  return (
    <View style={[styles.card, { backgroundColor: surface, borderColor: glassLine }]}>
      <Text accessibilityRole="header" style={[styles.title, font(600, 'display'), { color: ink }]}>
        {alert.title}
      </Text>
      {!!alert.message && <Text style={[styles.message, { color: ink2 }]}>{alert.message}</Text>}
      <View style={[styles.buttons, sideBySide && styles.row]}>
        {alert.buttons.map((button, index) => (
          <DButton
            key={index}
            label={button.text}
            variant={variants[button.style ?? 'default']}
            onPress={() => onPress(button)}
            block
            style={sideBySide && styles.equalWidth}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: 360,
    alignItems: 'center',
    gap: 10,
    padding: 22,
    borderWidth: 1,
    borderRadius: 30,
  },
  title: { fontSize: 17, textAlign: 'center' },
  message: { fontSize: 14, lineHeight: 22, textAlign: 'center' },
  buttons: { alignSelf: 'stretch', gap: 8, marginTop: 8 },
  row: { flexDirection: 'row' },
  equalWidth: { flex: 1 },
});
