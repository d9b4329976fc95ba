/*
 * Shows which year a report belongs to and when it was issued, and lets the user share it as a PDF
 * or print it. Both buttons go through one start function, which looks up the kind of export in a
 * table, runs it and shows an alert if it fails. While one export runs, both buttons are disabled,
 * and only the pressed one changes its label.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../../../core/http/errors';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { ltr, showAppAlert, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon, type IoniconName } from '../../../../ui/icons';
import { printYearReportPdf, shareYearReportPdf } from '../../api';
import { spacing, Surface, typography } from '../../kit';
import type { YearReport } from '../../records';

/**
 * Pairs each export with the title of its alert. Another entry widens Kind by itself, but its
 * button has to be added below.
 */
const EXPORTS = {
  pdf: { run: shareYearReportPdf, failure: 'تعذّر إنشاء ملف PDF' },
  print: { run: printYearReportPdf, failure: 'تعذّرت الطباعة' },
};

type Kind = keyof typeof EXPORTS;

/**
 * Cuts the day out of the text without making a Date, so the phone's time zone can't shift it:
 * "2024-09-01T22:30:00Z" gives "2024-09-01".
 */
const dayOf = (date: string) => date.slice(0, 10);

/** The name and the dates of the year, with buttons that export and print its report. */
export function YearHeader({ yearId, report }: { yearId: string; report: YearReport }) {
  const { name, startDate, endDate } = report.data.year;
  const { ink, ink2, onPrimary } = theme();
  // Tells which export runs, for the labels; busy only tells that one does.
  const [running, setRunning] = useState<Kind | null>(null);
  const [start, busy] = useOneAtATime(async (kind: Kind) => {
    setRunning(kind);
    try {
      // Awaited inside the try, so a rejected export reaches the catch as well.
      await EXPORTS[kind].run(yearId, name);
    } catch (error) {
      showAppAlert(EXPORTS[kind].failure, getErrorMessage(error));
    }
    // Also reached after a failure, because the catch doesn't throw again; otherwise the button
    // would keep its progress label.
    setRunning(null);
  });

  return (
    <Surface style={styles.card}>
      <Text style={[typography.heading, { color: ink }]}>تقرير نهاية السنة {ltr(name)}</Text>
      <Text style={[typography.caption, { color: ink2 }]}>{ltr(`${dayOf(startDate)} → ${dayOf(endDate)}`)}</Text>
      <Text style={[typography.caption, { color: ink2 }]}>صدر بتاريخ {ltr(dayOf(report.generatedAt))}</Text>
      <View style={styles.buttons}>
        <ExportButton
          primary
          icon="document-text-outline"
          label={running === 'pdf' ? 'جارٍ الإنشاء…' : 'تصدير PDF ومشاركته'}
          color={onPrimary}
          disabled={busy}
          onPress={() => void start('pdf')}
        />
        <ExportButton
          icon="print-outline"
          label={running === 'print' ? 'جارٍ…' : 'طباعة'}
          color={ink}
          disabled={busy}
          onPress={() => void start('print')}
        />
      </View>
    </Surface>
  );
}

interface ButtonProps {
  icon: IoniconName;
  label: string;
  color: string;
  /**
   * The primary button is filled and takes the free width; the other has just an outline.
   */
  primary?: boolean;
  disabled: boolean;
  onPress: () => void;
}

function ExportButton({ icon, label, color, primary, disabled, onPress }: ButtonProps) {
  const colors = theme();
  return (
    <Press
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.button,
        primary
          ? [styles.wide, { backgroundColor: colors.primary }]
          : { borderWidth: 1, borderColor: colors.glassLine },
        disabled && styles.disabled,
      ]}
    >
      <Ionicon name={icon} size={18} color={color} />
      <Text style={[styles.label, { color }]}>{label}</Text>
    </Press>
  );
}

/**
 * A label may shrink and wrap, and the button grows with it, because 46 is only its minimum
 * height.
 */
const styles = StyleSheet.create({
  card: { gap: spacing.xs },
  buttons: { flexDirection: 'row', gap: spacing.sm, marginTop: spacing.sm },
  button: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xs,
    borderRadius: 12,
  },
  wide: { flex: 1, minWidth: 0 },
  disabled: { opacity: 0.55 },
  label: { flexShrink: 1, fontSize: 14, fontWeight: '600', textAlign: 'center' },
});
