/*
 * Lists the items of a plan's score, the costliest first, below the total and the change by the
 * last move. A single code is kept as state, so opening one item's details closes those of
 * another. Pressing a detail hands it to `onShowDetail` together with its item; without that
 * handler the details are plain rows.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { colors, SectionCard, Text, TextLink, typography } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon } from '../../../../ui/icons';
import type { PlanScore, ScoreDetail, ScoreItem } from '../../records';

interface Props {
  score: PlanScore;
  /** The change of the score by the last move. */
  delta?: number;
  /**
   * Gets the item too, because its code tells whether the detail's `refId` is that of a lesson or
   * a teacher.
   */
  onShowDetail?: (item: ScoreItem, detail: ScoreDetail) => void;
}

/** The plan's drawbacks. Each can be expanded to a list that links to the lessons. */
export function ScoreCardPanel({ score, delta, onShowDetail }: Props) {
  // The code and not the position, so that the same item stays open when a new score changes the
  // order.
  const [openCode, setOpenCode] = useState<string>();
  // Copied first, since `sort` works in place and would reorder the caller's score.
  const items = [...score.breakdown].sort((a, b) => b.penalty - a.penalty);
  return (
    <SectionCard style={styles.card}>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          جودة الجدول
        </Text>
        <Text style={styles.total}>الكلفة {score.total}</Text>
        {!!delta && <Text style={{ color: delta < 0 ? colors.success : colors.danger }}>{deltaText(delta)}</Text>}
      </View>
      {items.map((item) => {
        // `count` picks the icon and colours, while `details` decides whether there is a link to
        // expand. An item can thus have a count but no link.
        const { code, label, count, details } = item;
        const isOpen = code === openCode;
        return (
          <View key={code}>
            <View style={styles.item}>
              <Ionicon
                name={count === 0 ? 'checkmark-circle' : 'alert-circle'}
                size={18}
                color={count === 0 ? colors.success : colors.warning}
              />
              <Text style={[styles.label, count === 0 && styles.muted]} numberOfLines={1}>
                {label}
              </Text>
              <Text style={styles.count}>{count}</Text>
              {details.length > 0 && (
                <TextLink label={isOpen ? 'إخفاء' : 'عرض'} onPress={() => setOpenCode(isOpen ? undefined : code)} />
              )}
            </View>
            {isOpen &&
              details.map((detail, index) => (
                <Detail
                  key={`${detail.refId}-${index}`}
                  detail={detail}
                  onPress={onShowDetail && (() => onShowDetail(item, detail))}
                />
              ))}
          </View>
        );
      })}
    </SectionCard>
  );
}

/**
 * A lower score is better, so a fall points down and drops its minus sign: -12 gives "▼ 12" and 5
 * gives "▲ 5". Zero would give "▲ 0"; the panel shows no change in that case.
 */
export const deltaText = (delta: number) => (delta < 0 ? `▼ ${-delta}` : `▲ ${delta}`);

function Detail({ detail: { refName, note }, onPress }: { detail: ScoreDetail; onPress?: () => void }) {
  const text = (
    <Text style={styles.detailText} numberOfLines={2}>
      {refName} · {note}
    </Text>
  );
  // Without a handler there is no chevron either, as it would promise that the row leads
  // somewhere.
  if (!onPress) return <View style={styles.detail}>{text}</View>;
  return (
    <Press onPress={onPress} style={styles.detail}>
      {text}
      <Ionicon name="chevron-back" size={15} color={colors.textFaint} />
    </Press>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 },
  title: { ...typography.subtitle, flex: 1, color: colors.text },
  total: { ...typography.subtitle, color: colors.brandNavy },
  item: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { ...typography.caption, flex: 1, color: colors.text },
  muted: { color: colors.textMuted },
  count: { ...typography.caption, minWidth: 20, fontWeight: '700', textAlign: 'center', color: colors.text },
  detail: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8, paddingStart: 26 },
  detailText: { ...typography.caption, flex: 1, color: colors.textMuted },
});
