/*
 * Draws one linked person as a row with an avatar, name, detail chips and a badge for the state of
 * the link. The content is the same everywhere; only the wrapper differs, depending on whether the
 * row stands alone or sits in a card and whether it can be pressed.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { ltr } from '../../../core/text/arabic';
import { FontWell, KitBadge, SectionCard, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import type { DeviceUserMapping } from '../records';
import { linkWord } from '../words';
import { MetaChip } from './MetaChip';
import { subjectMeta } from './subjects';

interface Props {
  mapping: DeviceUserMapping;
  /**
   * Memoization compares props by identity, so a row skips rendering only if the caller passes the
   * same function and the same mapping object again.
   */
  onPress?: (mapping: DeviceUserMapping) => void;
  /** For a row inside a card; without it, the row is a card itself. */
  plain?: boolean;
}

/** A person who is linked to a device. Memoized, because its lists re-render whenever the device reports its status. */
export const MappingRow = memo(function MappingRow({ mapping, onPress, plain }: Props) {
  // Stays undefined without a handler, so that the wrappers below can tell a static row from a
  // pressable one.
  const press = onPress && (() => onPress(mapping));
  const content = <Content {...mapping} />;
  if (!plain) {
    return (
      <SectionCard style={styles.card} onPress={press}>
        {content}
      </SectionCard>
    );
  }
  // A plain row without a handler is a simple view, with no press feedback.
  if (!press) return <View style={styles.row}>{content}</View>;
  return (
    <Press style={styles.row} pressedStyle={styles.pressed} onPress={press}>
      {content}
    </Press>
  );
});

/**
 * Takes the fields of the mapping as its props. Without a display name the subject id is shown,
 * and zero enrolled fingers give a warning chip instead of a count.
 */
function Content({ displayName, subjectId, subjectType, devicePin, enrolledFingers, isActive }: DeviceUserMapping) {
  const { label, icon, tone } = subjectMeta(subjectType);
  return (
    <>
      <SubjectAvatar subjectType={subjectType} />
      <View style={styles.body}>
        <Text style={[styles.name, { color: theme().ink }]} numberOfLines={1}>
          {displayName ?? subjectId}
        </Text>
        <View style={styles.chips}>
          <MetaChip label={label} icon={icon} tone={tone} />
          <MetaChip label={ltr(`PIN ${devicePin}`)} />
          {enrolledFingers > 0 ? (
            <MetaChip label={`${enrolledFingers} بصمة`} icon="finger-print-outline" tone="success" />
          ) : (
            <MetaChip label="بلا بصمة" icon="finger-print-outline" tone="warning" />
          )}
        </View>
      </View>
      <KitBadge label={linkWord(isActive)} tone={isActive ? 'success' : 'neutral'} />
    </>
  );
}

/**
 * The label passes the subject type on in words, since the avatar itself shows only an icon.
 */
export function SubjectAvatar({ subjectType }: Pick<DeviceUserMapping, 'subjectType'>) {
  const { label, icon, tone } = subjectMeta(subjectType);
  return <FontWell icon={icon} tone={tone} label={label} size={42} />;
}

/**
 * Shared by the card and the plain row. The const assertion keeps the literal types that the style
 * types require.
 */
const row = { flexDirection: 'row', alignItems: 'center', gap: 12 } as const;
const styles = StyleSheet.create({
  card: { ...row, paddingHorizontal: 14, paddingVertical: 12 },
  row: { ...row, paddingVertical: 10 },
  pressed: { opacity: 0.65 },
  body: { flex: 1, minWidth: 0, gap: 6 },
  name: { fontSize: 15, fontWeight: '600' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
});
