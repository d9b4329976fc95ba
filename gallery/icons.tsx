/*
 * Draws the whole icon table at three sizes, the first by passing no size and relying on the
 * default. A separate group covers a heavier stroke, a name outside the table and the outline
 * font.
 */
import { View } from 'react-native';

import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import { Icon, ICON_PATHS, Ionicon, type IconName } from '../ui/icons';
import { Shown } from './Shown';

/**
 * Taken from the table itself, so an added icon appears without an edit here. Object.keys returns
 * string[], hence the cast; the names are unique as object keys and so can serve as React keys.
 */
const names = Object.keys(ICON_PATHS) as IconName[];

export default function IconsPage() {
  return (
    <>
      <Shown name="size 20" row>
        {names.map((name) => (
          <Icon key={name} name={name} />
        ))}
      </Shown>
      <Shown name="size 48" row>
        {names.map((name) => (
          <View key={name} style={{ alignItems: 'center', width: 76 }}>
            <Icon name={name} size={48} />
            <Text style={{ fontSize: 10, color: theme().ink3 }}>{name}</Text>
          </View>
        ))}
      </Shown>
      <Shown name="strokeWidth 2.2, an unknown name, the outline font" row>
        <Icon name="building" size={12} strokeWidth={2.2} color={theme().primary} />
        <Icon name={'' as IconName} />
        <Ionicon name="time-outline" />
      </Shown>
      <Shown name="size 170" row>
        {names.map((name) => (
          <Icon key={name} name={name} size={170} />
        ))}
      </Shown>
    </>
  );
}
