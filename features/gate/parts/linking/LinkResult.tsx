/*
 * Shows the outcome of a linking run as a card of text lines with a button that returns to the
 * previous screen. The caller supplies finished sentences; this code only decides which of them
 * appear and in which colour.
 */
import { StyleSheet } from 'react-native';

import { useAppNavigation } from '../../../../core/navigation';
import { Button, Card, font, Screen, Text, theme } from '../../../../ui';

/**
 * Several props accept false so that callers can write a condition in place, as in "count > 0 &&
 * text". False and empty strings render no line.
 */
interface Props {
  title: string;
  /** What was linked. */
  done?: (string | false | undefined)[];
  /** What couldn't be linked. */
  missing?: string | false;
  /** One line per person. */
  details?: string[];
  hint?: string | false;
}

/** The result of linking people to a device. Replaces the form. */
export function LinkResult({ title, done = [], missing, details = [], hint }: Props) {
  // Leaving is a step back in navigation, so the screen must have been opened from another one.
  // The detail lines double as React keys and therefore need to differ from each other.
  const navigation = useAppNavigation();
  const { danger, ink, ink2 } = theme();
  return (
    <Screen scroll edges={['left', 'right', 'bottom']}>
      <Card style={styles.card}>
        <Text role="heading" style={[styles.title, font(600, 'display'), { color: ink }]}>
          {title}
        </Text>
        {done.filter(Boolean).map((line, index) => (
          <Text key={index} style={[styles.line, { color: ink }]}>
            {line}
          </Text>
        ))}
        {!!missing && <Text style={[styles.line, { color: danger }]}>{missing}</Text>}
        {details.map((line) => (
          <Text key={line} style={[styles.small, { color: ink2 }]}>
            {line}
          </Text>
        ))}
        {!!hint && <Text style={[styles.small, { color: ink2 }]}>{hint}</Text>}
      </Card>
      <Button label="تم" onPress={() => navigation.goBack()} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  title: { fontSize: 17 },
  line: { fontSize: 14.5 },
  small: { fontSize: 13 },
});
