/*
 * Lays out the general kit on one page: buttons, tiles, badges, rows, cards, meters, the empty,
 * error and loading views, and a scrolling screen. All content is fixed and the handlers do
 * nothing, so pressing only shows a component's own feedback. Some pieces stand directly on the
 * page without a caption.
 */
import { View } from 'react-native';

import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import {
  Avatar,
  Badge,
  Button,
  Card,
  EmptyState,
  ErrorView,
  InfoRow,
  KitBadge,
  ListRow,
  LoadingView,
  MeterBar,
  QuickAction,
  Screen,
  SectionCard,
  SectionLabel,
  StatTile,
  type StatusTone,
} from '../ui';
import { Shown } from './Shown';

/**
 * Drives both the badges and the meters. The type checks each entry but does not demand that every
 * tone is listed, so a new tone has to be added by hand. Order matters for the meters: 90 - index
 * * 15 gives 90, 75, 60, 45 and 30, a seventh entry would get 0 and an eighth a negative value.
 */
const TONES: StatusTone[] = ['primary', 'success', 'warning', 'danger', 'neutral'];
/**
 * An inline image, so the avatar needs no network. The SVG must be encoded because a bare # in the
 * fill colour would begin a URL fragment and cut the image short. The path runs right, then down,
 * then back to the start, which paints the upper right triangle.
 */
const PICTURE = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg"><path fill="#e8833a" d="M0 0h99v99z"/></svg>')}`;
const press = () => {};

/**
 * The info rows cover a short value, a long label with a long value, no value at all, and a node
 * in place of text. The refresh handler resolves at once, so a pull to refresh has nothing to wait
 * for.
 */
export default function KitPage() {
  const { ink, line } = theme();
  return (
    <>
      <Shown name="Button">
        <Button label="حفظ" icon="check" onPress={press} />
        <Button label="إلغاء" variant="secondary" onPress={press} />
        <Button label="حذف" variant="danger" onPress={press} />
        <Button label="حفظ" loading />
        <Button label="حفظ" disabled />
      </Shown>
      <Shown name="StatTile, QuickAction" row>
        <StatTile value={412} label="الطلاب" icon="people-outline" />
        <StatTile value="96%" label="الحضور اليوم" icon="time-outline" tone="success" />
        <StatTile value={7} label="غياب" icon="alert-circle-outline" tone="danger" />
      </Shown>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 12 }}>
        <QuickAction label="تسجيل حضور" icon="checkmark-done-outline" onPress={press} />
        <QuickAction label="إعلان جديد لأولياء الأمور" icon="megaphone-outline" tone="warning" onPress={press} />
      </View>
      <Shown name="KitBadge, Badge" row>
        {TONES.map((tone) => (
          <KitBadge key={tone} label="مدفوع" tone={tone} />
        ))}
        <Badge label="موقوف" />
        <Badge label="متأخّر" tone="danger" />
      </Shown>
      <SectionLabel>المعلمون</SectionLabel>
      <ListRow leading={<Avatar name="أ. سامر الحلبي" />} title="سامر الحلبي" subtitle="الرياضيات" onPress={press} />
      <ListRow leading={<Avatar name="هدى" uri={PICTURE} />} title="هدى" trailing={<KitBadge label="جديد" />} />
      <SectionCard onPress={press}>
        <InfoRow label="الهاتف" value="+963991234567" />
        <InfoRow label="ملاحظة طويلة عن الطالب وأحواله" value="يحضر متأخّراً يوم الأحد لأن الحافلة تصل بعد الجرس" />
        <InfoRow label="العمر" />
        <InfoRow label="الحالة" valueNode={<KitBadge label="نشط" tone="success" />} last />
      </SectionCard>
      <Card style={{ gap: 10 }}>
        {TONES.map((tone, index) => (
          <MeterBar key={tone} pct={90 - index * 15} tone={tone} />
        ))}
      </Card>
      <Card>
        <EmptyState title="لا توجد نتائج" description="جرّب كلمة أخرى" icon="search" />
      </Card>
      <Card>
        <ErrorView message="تعذّر الاتصال بالخادم. تحقّق من اتصالك بالإنترنت وحاول مجدداً." onRetry={press} />
      </Card>
      <LoadingView />
      <Shown name="Screen: scrolling, with refresh">
        <View style={{ height: 220, borderWidth: 1, borderColor: line }}>
          <Screen scroll onRefresh={async () => {}} edges={[]}>
            {['الأولى', 'الثانية', 'الثالثة', 'الرابعة'].map((title) => (
              <Card key={title}>
                <Text style={{ color: ink }}>{title}</Text>
              </Card>
            ))}
          </Screen>
        </View>
      </Shown>
    </>
  );
}
