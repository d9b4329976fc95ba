/*
 * Shows the chosen look of the app and lets the user change it. The preference and its setter come
 * from one store, so the switch keeps no state of its own: a choice goes to the store and comes
 * back as the new value. The icon is a sun for the light look and a moon for the other two, the
 * device's own included.
 */
import { StyleSheet, View } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { useThemeModeStore, type ThemeModePreference } from '../../core/theme/lookStore';
import { Well, type SegmentOption } from '../board';
import { ChalkSwitch } from '../switches';

const LOOKS: SegmentOption<ThemeModePreference>[] = [
  { value: 'dark', label: 'الدورفانتا' },
  { value: 'light', label: 'لوح الأقلام' },
  { value: 'system', label: 'حسب الجهاز' },
];

/** Chooses the look of the whole app. */
export function AppearanceRow() {
  const { preference, setPreference } = useThemeModeStore();
  const { ink, ink3 } = theme();
  return (
    <View testID="appearance" style={styles.block}>
      <View style={styles.row}>
        <Well icon={preference === 'light' ? 'sun' : 'moon'} tone="acc" />
        <View style={styles.texts}>
          <Text style={[styles.title, font(600, 'display'), { color: ink }]}>شكل اللوح</Text>
          <Text style={[styles.subtitle, { color: ink3 }]}>دورفانتا بالطباشير، أو لوح أبيض بأقلام الماركر</Text>
        </View>
      </View>
      <ChalkSwitch options={LOOKS} value={preference} onChange={setPreference} testID="appearance-board" />
    </View>
  );
}

/**
 * Colours are left out, because this is built once at load, while theme() is read at each render.
 */
const styles = StyleSheet.create({
  block: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, minWidth: 0 },
  title: { fontSize: 15.5, lineHeight: 24 },
  subtitle: { fontSize: 12 },
});
