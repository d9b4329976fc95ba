/*
 * Shows the viewed year in a bar and opens a choice of years when pressed. The choice is kept
 * outside this component, behind `useViewedYear` and `useSetViewedYear`, where null stands for
 * following the active year. `other` is the value that wording, icon and colours depend on: it is
 * set only while a year other than the active one is viewed.
 */
import { StyleSheet } from 'react-native';

import { strings } from '../../core/text/strings';
import { colors, ltr, showAppAlert, spacing, Tag, Text } from '../../ui';
import { Press } from '../../ui/board';
import { Ionicon } from '../../ui/icons';
import { useAcademicYears } from './queries';
import type { AcademicYear } from './records';
import { activeYearOf, isAfterActiveYear } from './rules';
import { useSetViewedYear, useViewedYear } from './viewedYear';

interface Props {
  /** For screens where records are edited. Without it, the bar calls a past year read-only. */
  forEditing?: boolean;
  /**
   * Called only after the viewed year has really changed, so a caller may drop what belonged to
   * the former one.
   */
  onChange?: () => void;
}

/** Shows which year the lists belong to. Pressing it lets the user view another year. */
export function YearScopeBar({ forEditing, onChange }: Props) {
  const { data: years = [] } = useAcademicYears();
  const viewed = useViewedYear();
  const setViewedYear = useSetViewedYear();
  const active = activeYearOf(years);
  // Viewing the active year by its own id counts the same as viewing none.
  const other = viewed && viewed.id !== active?.id ? viewed : undefined;
  // With a single year there is nothing to choose. If another year is viewed, the bar stays
  // nevertheless, as it is the way back.
  if (years.length <= 1 && !other) return null;

  const isComing = (id: string) => isAfterActiveYear(years, id);
  // For the active year both sides of the comparison are undefined: null has no id, and `other` is
  // unset. Choosing again what is already shown therefore ends here, and `onChange` can't clear a
  // form for nothing.
  const view = (year: Pick<AcademicYear, 'id' | 'name'> | null) => {
    if (year?.id === other?.id) return;
    setViewedYear(year);
    onChange?.();
  };
  // The active year comes first and is passed as null, not by its id. The filter keeps it from
  // being listed twice.
  const chooseYear = () =>
    showAppAlert(
      'عرض سنة دراسية',
      'اختر السنة التي تريد تصفّح شعبها وطلابها. العرض فقط — لا يغيّر السنة النشطة للمعهد.',
      [
        { text: active ? `السنة الجارية (${ltr(active.name)})` : 'السنة الجارية', onPress: () => view(null) },
        ...years
          .filter(({ isActive }) => !isActive)
          .map(({ id, name }) => ({
            text: `${ltr(name)} (${isComing(id) ? 'قادمة' : 'مؤرشفة'})`,
            onPress: () => view({ id, name }),
          })),
        { text: strings.common.cancel, style: 'cancel' },
      ],
    );

  // A coming year is checked first, since both other texts call the year an archive.
  const describe = ({ id, name }: Pick<AcademicYear, 'id' | 'name'>) => {
    if (isComing(id)) return `سنة قادمة · ${ltr(name)}`;
    return forEditing ? `تعمل في أرشيف ${ltr(name)}` : `تتصفّح أرشيف ${ltr(name)} — للقراءة فقط`;
  };
  const { warning, warningSoft, white, primary, textMuted, border } = colors;
  return (
    <Press
      testID="year-scope"
      onPress={chooseYear}
      style={[
        styles.bar,
        { backgroundColor: other ? warningSoft : white, borderBottomColor: border },
        forEditing && styles.card,
        forEditing && !other && styles.plain,
      ]}
    >
      <Ionicon name={other ? 'archive-outline' : 'calendar-outline'} size={18} color={other ? warning : primary} />
      <Text style={[styles.text, other ? { color: warning, fontWeight: '600' } : { color: textMuted }]}>
        {other ? describe(other) : `السنة الجارية · ${active ? ltr(active.name) : 'لا سنة نشطة'}`}
      </Text>
      <Tag label="تغيير" style={styles.pill} />
    </Press>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 48,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  card: { borderBottomWidth: 0, borderRadius: 12 },
  plain: { backgroundColor: 'transparent', paddingHorizontal: 0 },
  text: { flex: 1, fontSize: 13 },
  pill: { alignSelf: 'center' },
});
