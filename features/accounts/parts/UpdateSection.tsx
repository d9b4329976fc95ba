/*
 * Shows the installed version, the server address and the time of the last check, and below them
 * what the user can do about an update. All state comes from useAppUpdate, which covers two kinds
 * of update: one that is loaded into the running app, followed through otaState, and a new package
 * that is downloaded from a page. Each kind has its own condition, so both banners can appear at
 * once.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { API_BASE_URL } from '../../../core/http/address';
import { Button, colors, FailureLine, InfoRow, radius, SectionCard, spacing, Text, typography } from '../../../ui';
import { useAppUpdate } from '../useAppUpdate';

/** The installed version of the app, and its updates. */
export function UpdateSection() {
  const update = useAppUpdate();
  const { otaState, latestApkVersion } = update;
  // A newer package without a download address gets no banner, because its button would lead
  // nowhere. The `!!` makes the result a boolean; otherwise an empty address would be rendered as
  // a bare string outside a Text.
  const hasPackage = update.apkUpdateAvailable && !!update.downloadUrl;
  // The otaState alone isn't enough: while a newer package exists, the note would be wrong, even
  // if hasPackage is false because the address is absent.
  const isUpToDate = otaState === 'upToDate' && !update.apkUpdateAvailable;
  return (
    <SectionCard style={styles.card}>
      <View>
        <InfoRow label="النسخة المثبّتة" value={update.installedVersion ?? 'غير معروفة'} />
        <InfoRow label="عنوان الخادم" value={API_BASE_URL} />
        <InfoRow
          label="آخر فحص"
          value={update.lastCheckedAt ? timeOfDay(update.lastCheckedAt) : 'لم يُفحص بعد'}
          last={!latestApkVersion}
        />
        {latestApkVersion && <InfoRow label="أحدث نسخة" value={latestApkVersion} last />}
      </View>
      {hasPackage && <PackageBanner required={update.apkUpdateRequired} onDownload={update.openDownloadPage} />}
      {(otaState === 'available' || otaState === 'downloading') && (
        <Banner title="يتوفّر تحديث" line="سيُنزَّل خلال ثوانٍ ثم يُعاد تشغيل التطبيق تلقائياً.">
          <Button
            label="تحديث الآن"
            loading={otaState === 'downloading'}
            onPress={update.downloadAndRestart}
            testID="update-restart"
          />
        </Banner>
      )}
      {isUpToDate && <Text style={styles.note}>أنت على آخر نسخة</Text>}
      {otaState === 'error' && <FailureLine text={update.errorMessage ?? 'تعذّر التحقّق من التحديثات'} />}
      <Button
        variant="secondary"
        label="التحقّق من التحديثات"
        loading={otaState === 'checking'}
        disabled={otaState === 'downloading'}
        onPress={update.checkForOta}
        testID="update-check"
      />
      {!update.otaSupported && <Text style={styles.note}>التحديث التلقائي يعمل في النسخ المنشورة فقط.</Text>}
    </SectionCard>
  );
}

/**
 * Gives the hour and the minutes in Arabic format, without the date.
 */
const timeOfDay = (time: Date) => time.toLocaleTimeString('ar', { hour: '2-digit', minute: '2-digit' });

/**
 * `required` changes only the wording and the colours; the button does the same in both cases.
 * Whether there is a package at all is decided by the caller.
 */
const PackageBanner = ({ required, onDownload }: { required: boolean; onDownload: () => void }) => (
  <Banner
    urgent={required}
    title={required ? 'تحديث مطلوب' : 'تتوفّر نسخة جديدة'}
    line={
      required
        ? 'نسختك لم تعد مدعومة. حمّل النسخة الجديدة وثبّتها للمتابعة.'
        : 'صدرت نسخة جديدة من التطبيق تتطلّب تنزيلاً وتثبيتاً.'
    }
  >
    <Button label="تنزيل النسخة الجديدة" onPress={onDownload} testID="update-download" />
  </Banner>
);

interface BannerProps {
  urgent?: boolean;
  title: string;
  line: string;
  children: ReactNode;
}

/**
 * The frame shared by both kinds of update, with the button passed in as children. The urgent
 * style comes last, so its two colours replace those of the normal banner, and if `urgent` is left
 * out, the style array just skips the entry.
 */
const Banner = ({ urgent, title, line, children }: BannerProps) => (
  <View style={[styles.banner, urgent && styles.urgent]}>
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.line}>{line}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: spacing.md },
  banner: {
    gap: spacing.sm,
    padding: spacing.md,
    borderWidth: 1,
    borderRadius: radius.md,
    borderColor: colors.primaryBorder,
    backgroundColor: colors.primarySoft,
  },
  urgent: { borderColor: colors.dangerBorder, backgroundColor: colors.dangerSoft },
  title: { ...typography.subtitle, color: colors.text },
  line: { ...typography.caption, color: colors.textMuted },
  note: { ...typography.caption, color: colors.textMuted, textAlign: 'center' },
});
