/*
 * Draws chapters of pressable entries under headings, with one running number across all chapters.
 * `ChalkIndex` drops the chapters without entries, lays the rest out flat to find each entry's
 * number, and hands entry and number to `IndexLine`, which draws the line and passes the press on
 * to the entry's `onPress`. Nothing is kept between renders, so numbers follow the current order
 * of the chapters and shift when an entry before them comes or goes.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Chevron, Press, wellColors, type KitTone } from '../board';
import { ChalkDisc, ChalkRule } from '../chalk';
import { Icon, type IconName } from '../icons';

export interface IndexEntry {
  /**
   * Also the React key of the line, so it has to be unique within its chapter.
   */
  testID: string;
  label: string;
  /**
   * Shown in up to two lines under the label and read out after it as part of the button's name.
   */
  hint?: string;
  icon: IconName;
  tone?: KitTone;
  /**
   * Left out only when undefined, so a count of 0 still shows as a badge.
   */
  badge?: string | number;
  onPress: () => void;
}

export interface IndexChapter {
  /**
   * Also the React key of the chapter, so two chapters shown together need different titles.
   */
  title: string;
  entries: IndexEntry[];
}

interface Props {
  chapters: IndexChapter[];
  header?: ReactNode;
}

/** A menu like a book's table of contents: numbered throughout, so that "open number 7" is enough on the phone. */
export function ChalkIndex({ chapters, header }: Props) {
  const { ink, secondaryText } = theme();
  // Without this an empty chapter would leave a heading and its rule with nothing below.
  const shown = chapters.filter(({ entries }) => entries.length > 0);
  // Holds the same objects as the chapters, because `indexOf` below finds an entry by identity.
  // With chapters of two, none and one entry, the last sits at index 2 and shows 3. One object
  // listed twice would show its first number in both places.
  const numbered = shown.flatMap(({ entries }) => entries);

  return (
    <View style={styles.index}>
      {header}
      {shown.map(({ title, entries }) => (
        <View key={title}>
          <Text role="heading" style={[styles.title, { color: secondaryText }]}>
            {title}
          </Text>
          <View style={styles.titleRule}>
            <ChalkRule color={secondaryText} opacity={0.5} />
          </View>
          {entries.map((entry, position) => (
            <View key={entry.testID}>
              {position > 0 && <ChalkRule color={ink} opacity={0.12} style={styles.entryRule} />}
              <IndexLine entry={entry} number={numbered.indexOf(entry) + 1} />
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

/**
 * The number also seeds the chalk disc, three times its value, so entry 3 passes seed 9 on every
 * render and its neighbours pass 6 and 12.
 */
function IndexLine({ entry, number }: { entry: IndexEntry; number: number }) {
  const { label, hint, badge } = entry;
  const { ink, ink3, danger, primarySoft } = theme();
  // One colour from the entry's tone serves the disc, the number and the icon. The label keeps the
  // ink colour and the badge the danger colour, whatever the tone.
  const { fg } = wellColors(entry.tone);

  return (
    <Press
      aria-label={hint ? `${label}، ${hint}` : label}
      testID={entry.testID}
      onPress={entry.onPress}
      style={styles.line}
      pressedStyle={{ backgroundColor: primarySoft }}
    >
      <ChalkDisc size={34} color={fg} opacity={0.7} seed={3 * number}>
        <Text style={[styles.number, { color: fg }]}>{number}</Text>
      </ChalkDisc>
      <View style={styles.body}>
        <View style={styles.labelRow}>
          <Icon name={entry.icon} size={16} color={fg} />
          <Text style={[styles.label, { color: ink }]} numberOfLines={1}>
            {label}
          </Text>
          {badge !== undefined && (
            <View style={[styles.badge, { borderColor: danger }]}>
              <Text style={[styles.badgeText, { color: danger }]}>{badge}</Text>
            </View>
          )}
        </View>
        {hint && (
          <Text style={[styles.hint, { color: ink3 }]} numberOfLines={2}>
            {hint}
          </Text>
        )}
      </View>
      <Chevron />
    </Press>
  );
}

const styles = StyleSheet.create({
  index: { gap: 22 },
  title: { fontSize: 17, fontWeight: '700' },
  titleRule: { width: 96, marginBottom: 4 },
  entryRule: { marginStart: 52 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 10,
    paddingHorizontal: 6,
    borderRadius: 12,
  },
  number: { fontSize: 15, fontWeight: '700', textAlign: 'center' },
  // The chevron's own empty side is space enough. A long label needs the room on a narrow phone.
  body: { flex: 1, gap: 2, marginEnd: -6 },
  labelRow: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  label: { flexShrink: 1, fontSize: 15.5, fontWeight: '600' },
  badge: {
    minWidth: 22,
    height: 22,
    paddingHorizontal: 5,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    borderWidth: 1.4,
  },
  badgeText: { fontSize: 11.5, fontWeight: '700' },
  hint: { fontSize: 12 },
});
