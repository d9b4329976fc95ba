/*
 * Draws a titled block of teaching assignments: a heading row, an optional note, a chalk rule and
 * then one line for each pairing. `TeachingBlock` builds the heading and hands each pairing to
 * `PairLine`, which turns its assignments into chips. A press on a chip travels back up through
 * `onAssignment` with the whole assignment. Nothing here keeps state or navigates, so the caller
 * decides what each press does.
 */
import { StyleSheet, View } from 'react-native';

import { Chip, font, Icon, Tag, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { ChalkRule } from '../../../../ui/chalk';
import { assignedSection } from '../../assignments';
import type { TeachingAssignment } from '../../records';

interface Props {
  testID: string;
  title: string;
  /**
   * With it the heading becomes pressable. Without it the same content sits in a plain view.
   */
  onTitle?: () => void;
  /** The colour of the dot before the title. */
  dot?: string;
  tag?: string;
  meta?: string;
  /**
   * `label` is both the visible text and the end of the spoken "إضافة …", so it should be the bare
   * noun, such as "أستاذ".
   */
  add?: { label: string; onPress: () => void };
  /**
   * Each line is keyed by the id of its first assignment, so a line needs at least one, and no two
   * lines may begin with the same one.
   */
  lines: Pairing[];
  onAssignment: (assignment: TeachingAssignment) => void;
}

interface Pairing {
  lead: string;
  /** All assignments of one teacher for one subject. */
  assignments: TeachingAssignment[];
}

/** A subject with its teachers, or a teacher with their subjects. */
export function TeachingBlock({ testID, title, onTitle, dot, tag, meta, add, lines, onAssignment }: Props) {
  const { ink, ink3, primaryText } = theme();
  // Built ahead of the return because the pressable and the plain wrapper show the same content.
  const heading = (
    <>
      {dot && <View style={[styles.dot, { backgroundColor: dot }]} />}
      <Text numberOfLines={1} style={[styles.title, font(700), { color: ink }]}>
        {title}
      </Text>
      {tag && <Tag label={tag} style={styles.tag} />}
    </>
  );
  return (
    <View testID={testID} style={styles.block}>
      <View style={styles.header}>
        {onTitle ? (
          <Press onPress={onTitle} style={styles.heading}>
            {heading}
          </Press>
        ) : (
          <View style={styles.heading}>{heading}</View>
        )}
        {add && (
          <Press aria-label={`إضافة ${add.label}`} onPress={add.onPress} style={styles.add}>
            <Icon name="plus" size={16} color={primaryText} />
            <Text style={[styles.addLabel, { color: primaryText }]}>{add.label}</Text>
          </Press>
        )}
      </View>
      {meta && <Text style={[styles.meta, { color: ink3 }]}>{meta}</Text>}
      <ChalkRule color={ink} opacity={0.22} />
      {lines.map((line) => (
        <PairLine key={line.assignments[0]?.id} {...line} onAssignment={onAssignment} />
      ))}
    </View>
  );
}

function PairLine({ lead, assignments, onAssignment }: Pairing & Pick<Props, 'onAssignment'>) {
  return (
    <View style={styles.line}>
      <Text numberOfLines={1} style={[styles.lead, { color: theme().ink2 }]}>
        {lead}
      </Text>
      <View style={styles.chips}>
        {assignments.map((assignment) => {
          // Serves as the visible text and, after the lead, as the spoken name, since a section
          // alone wouldn't tell a screen reader user which pairing the chip belongs to.
          const label = assignedSection(assignment);
          return (
            <Chip
              key={assignment.id}
              label={label}
              aria-label={`${lead}، ${label}`}
              onPress={() => onAssignment(assignment)}
              style={styles.chip}
            />
          );
        })}
      </View>
    </View>
  );
}

/**
 * The title may shrink and the tag may not, so a long title is cut off before it can squeeze the
 * tag. A chip is at most as wide as its row.
 */
const styles = StyleSheet.create({
  block: { gap: 4, paddingBottom: 8 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  heading: { flex: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 12, height: 12, borderRadius: 6 },
  title: { flexShrink: 1, fontSize: 16 },
  tag: { alignSelf: 'center', flexShrink: 0 },
  add: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 6 },
  addLabel: { fontSize: 13, fontWeight: '600' },
  meta: { fontSize: 12 },
  line: { gap: 6, paddingVertical: 4 },
  lead: { fontSize: 13.5, fontWeight: '600' },
  chip: { maxWidth: '100%' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
