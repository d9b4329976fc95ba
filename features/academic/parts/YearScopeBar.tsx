/*
 * Shows a bar naming the year whose lists are on screen, and opens an alert for switching to
 * another. The loaded years and the separately kept viewed year are compared to decide between two
 * looks: the current year, or an archive marked as read-only. Pressing the bar never changes which
 * year is active; it only writes the viewed year.
 */
import { StyleSheet } from 'react-native';

import { strings } from '../../../core/text/strings';
import { colors, ltr, showAppAlert, spacing, Tag, Text } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { useAcademicYears } from '../queries';
import { activeYearOf } from '../rules';
import { useSetViewedYear, useViewedYear } from '../viewedYear';

/** Says which year the lists are showing, and lets an archived one be browsed instead. */
export function YearScopeBar() {
  // Until the years arrive the list is empty, so no active year is found, and a viewed year counts
  // as an archive for that time.
  const { data: years = [] } = useAcademicYears();
  const viewed = useViewedYear();
  const setViewedYear = useSetViewedYear();
  const active = activeYearOf(years);
  // With active year A, viewing B gives B here, while viewing A or nothing gives undefined. If no
  // year is active, whatever is viewed counts as an archive.
  const archive = viewed && viewed.id !== active?.id ? viewed : undefined;
  // With one year or none there is nothing to switch to. The bar still stays while an archive is
  // viewed, since it offers the way back.
  if (years.length <= 1 && !archive) return null;

  // Choosing the current year stores null rather than its id. An archived one is stored with its
  // name too, because the bar prints that name without looking it up in the list.
  const chooseYear = () =>
    showAppAlert(
      'عرض سنة دراسية',
      'اختر السنة التي تريد تصفّح شعبها وطلابها. العرض فقط — لا يغيّر السنة النشطة للمعهد.',
      [
        { text: active ? `السنة الجارية (${ltr(active.name)})` : 'السنة الجارية', onPress: () => setViewedYear(null) },
        ...years
          .filter(({ isActive }) => !isActive)
          .map(({ id, name }) => ({ text: `${ltr(name)} (مؤرشفة)`, onPress: () => setViewedYear({ id, name }) })),
        { text: strings.common.cancel, style: 'cancel' },
      ],
    );

  const { warning, warningSoft, white, primary, textMuted, border } = colors;
  return (
    <Press
      onPress={chooseYear}
      style={[styles.bar, { backgroundColor: archive ? warningSoft : white, borderBottomColor: border }]}
    >
      <Ionicon name={archive ? 'archive-outline' : 'calendar-outline'} size={18} color={archive ? warning : primary} />
      <Text style={[styles.text, archive ? { color: warning, fontWeight: '600' } : { color: textMuted }]}>
        {archive
          ? `تتصفّح أرشيف ${ltr(archive.name)} — للقراءة فقط`
          : `السنة الجارية · ${active ? ltr(active.name) : 'لا سنة نشطة'}`}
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
  text: { flex: 1, fontSize: 13 },
  pill: { alignSelf: 'center' },
});
