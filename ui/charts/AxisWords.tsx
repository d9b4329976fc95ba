import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';

interface Props {
  /** The drawing's width. In a wider parent the drawing is centred. */
  width: number;
  words: { x: number; text: string }[];
}

/** The labels under a chart. They aren't SVG text, because Android doesn't join Arabic letters there. */
export function AxisWords({ width, words }: Props) {
  const color = theme().ink3;
  const shown = words.filter(({ text }) => text);
  const share = 100 / shown.length;
  return (
    <View style={[styles.line, { maxWidth: width }]}>
      {shown.map(({ x, text }, index) => (
        <Text
          key={index}
          numberOfLines={1}
          maxFontSizeMultiplier={1}
          style={[styles.word, { start: `${(100 * x) / width - share / 2}%`, width: `${share}%`, color }]}
        >
          {text}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { position: 'absolute', bottom: 0, alignSelf: 'center', width: '100%', height: 16 },
  word: {
    position: 'absolute',
    bottom: 0,
    fontSize: 10,
    textAlign: 'center',
    writingDirection: 'rtl',
  },
});
