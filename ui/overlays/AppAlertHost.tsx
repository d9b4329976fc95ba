import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { DButton } from '../board';
import { registerAlertHost, type AppAlert, type AppAlertButton } from '../../core/alert';
import { OverlayWindow } from './OverlayWindow';
import { SheetBody } from './SheetBody';
import { useInheritedFocus } from './useInheritedFocus';
import { useStrayTapGuard } from './useStrayTapGuard';

const variants = { cancel: 'ghost', destructive: 'danger', default: 'primary' } as const;

interface Shown {
  alert: AppAlert | null;
  open: boolean;
  /** The key of the alert's card: each alert mounts a new one. */
  count: number;
}

/** Draws the alerts raised by `showAppAlert`; mounted once, beside the app's navigator. */
export function AppAlertHost() {
  // A closed alert is kept: its card is still seen while it fades away.
  const [{ alert, open, count }, setShown] = useState<Shown>({ alert: null, open: false, count: 0 });
  useEffect(
    () => registerAlertHost((next) => setShown((last) => ({ alert: next, open: true, count: last.count + 1 }))),
    [],
  );
  const close = () => setShown({ alert, open: false, count });

  if (!alert) return null;
  // Closed first, so that an action may raise the next alert.
  const press = (button: AppAlertButton) => {
    if (!open) return;
    close();
    button.onPress?.();
  };
  return (
    <OverlayWindow
      visible={open}
      placement="center"
      label={alert.title}
      description={alert.message}
      onClose={close}
      aboveAll
    >
      <AlertCard key={count} alert={alert} onPress={press} />
    </OverlayWindow>
  );
}

function AlertCard({ alert, onPress }: { alert: AppAlert; onPress: (button: AppAlertButton) => void }) {
  const { surface, glassLine, ink, ink2 } = theme();
  const buttons = useInheritedFocus();
  return (
    <View {...useStrayTapGuard()} style={[styles.card, { backgroundColor: surface, borderColor: glassLine }]}>
      <SheetBody style={styles.body} contentStyle={styles.content}>
        <Text role="heading" style={[styles.title, font(600, 'display'), { color: ink }]}>
          {alert.title}
        </Text>
        {!!alert.message && <Text style={[styles.message, { color: ink2 }]}>{alert.message}</Text>}
        <View ref={buttons} style={styles.buttons}>
          {alert.buttons.map((button, index) => (
            <DButton
              key={index}
              label={button.text}
              variant={variants[button.style ?? 'default']}
              onPress={() => onPress(button)}
              style={[styles.button, alert.buttons.length > 2 && styles.alone]}
            />
          ))}
        </View>
      </SheetBody>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: 360,
    flexShrink: 1,
    borderWidth: 1,
    borderRadius: 30,
    overflow: 'hidden',
  },
  body: { flexGrow: 0, flexShrink: 1 },
  content: { alignItems: 'center', gap: 10, padding: 22 },
  title: { fontSize: 17, textAlign: 'center' },
  message: { fontSize: 14, lineHeight: 22, textAlign: 'center' },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
  // Two share a row, unless one of them would lose the end of its words there.
  button: { flexGrow: 1, flexShrink: 1, minWidth: '48%', paddingHorizontal: 8 },
  alone: { minWidth: '100%' },
});
