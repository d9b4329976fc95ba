/*
 * Renders a tinted box with an optional icon, title and text. The tone picks the ground and the
 * accent, and `readableOn` then fits each colour to that ground.
 */
import { StyleSheet, View } from 'react-native';

import { readableOn } from '../../../core/theme/engine';
import { font, Icon, type IconName, Text, theme } from '../../../ui';

interface Props {
  /**
   * Colours the ground, icon and title. The body text starts from `ink` in every tone.
   */
  tone?: 'primary' | 'warning' | 'success';
  icon?: IconName;
  title?: string;
  text?: string;
}

/** What a person should know before going on, on a pale ground. */
export function Notice({ tone = 'primary', icon, title, text }: Props) {
  const { ink, primarySoft, primaryText, successSoft, success, warningSoft, warning } = theme();
  // The cast is needed because the lookup is inferred as `string[]`, not as a pair. A new tone
  // needs an entry here as well as in `Props`.
  const [ground, color] = {
    primary: [primarySoft, primaryText],
    warning: [warningSoft, warning],
    success: [successSoft, success],
  }[tone] as [string, string];
  return (
    <View style={[styles.box, { backgroundColor: ground }]}>
      {icon && <Icon name={icon} size={20} color={readableOn(ground, color)} />}
      <View style={styles.words}>
        {!!title && <Text style={[styles.text, font(700), { color: readableOn(ground, color) }]}>{title}</Text>}
        {!!text && <Text style={[styles.text, { color: readableOn(ground, ink) }]}>{text}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 14, borderRadius: 14 },
  words: { flex: 1, gap: 4 },
  text: { fontSize: 13.5 },
});
