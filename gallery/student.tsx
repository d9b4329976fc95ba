/*
 * Shows the student kit's rows, tiles, badges, bars, date blocks and state views with fixed
 * values. The page has no state: colours come from the theme and from the kit's own functions, and
 * the callbacks do nothing. Several values are deliberately out of the ordinary, such as a null
 * phone number, an empty date and a percentage that is not a number.
 */
import { View } from 'react-native';

import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import type { StatusTone } from '../ui/kit';
import {
  ATTENDANCE_STATUS_META,
  Badge,
  DateBlock,
  formatRange,
  InfoRow,
  Loading,
  MeterBar,
  QuickAction,
  scoreColor,
  Screen,
  SectionLabel,
  StateView,
  StatTile,
  subjectColor,
  Surface,
} from '../ui/student';
import { Shown } from './Shown';

/**
 * Each tone becomes one badge and also its React key, so a tone may appear here once.
 */
const TONES: StatusTone[] = ['neutral', 'primary', 'success', 'warning', 'danger'];
/**
 * The names are the input of subjectColor as well as the keys of the dots, so they must differ
 * from one another.
 */
const SUBJECTS = ['رياضيات', 'كيمياء', 'رسم', 'جغرافيا', 'معلوماتية'];
/**
 * Gives the actions and the retry button something to call, with no effect on the page.
 */
const press = () => {};

/**
 * The first group sits in a box of fixed height because Screen needs a bounded space inside a page
 * that is itself long. Its onRefresh resolves at once, so a pull ends without loading anything.
 * The meter bars get 64, then 150, which is beyond a full bar, then NaN, which cannot be turned
 * into a width. The date blocks take two valid ISO dates and an empty string, which holds no date
 * to read.
 */
export default function StudentPage() {
  const { line } = theme();
  return (
    <>
      <Shown name="Screen with QuickAction, SectionLabel, InfoRow">
        <View style={{ height: 470, borderWidth: 1, borderColor: line }}>
          <Screen onRefresh={async () => {}}>
            <QuickAction label="جدول الحصص" hint="حصص هذا الأسبوع" onPress={press} />
            <QuickAction label="العلامات" onPress={press} />
            <SectionLabel>بيانات الطالب</SectionLabel>
            <Surface>
              <InfoRow label="الاسم" value="سلمى الحلبي" />
              <InfoRow label="ملاحظة طويلة عن الطالب" value="يحضر متأخّراً يوم الأحد لأن الحافلة تصل بعد الجرس" />
              <InfoRow label="الهاتف" value={null} />
              <InfoRow label="الحالة" valueNode={<Badge label="نشط" tone="success" />} last />
            </Surface>
          </Screen>
        </View>
      </Shown>
      <Shown name="StatTile" row>
        <StatTile value={96} label="المعدّل" color={scoreColor(96)} />
        <StatTile value={61} label="الفيزياء" color={scoreColor(61)} />
        <StatTile value="12" label="حصّة" />
      </Shown>
      <Shown name="Badge" row>
        {TONES.map((tone) => (
          <Badge key={tone} label="مدفوع" tone={tone} />
        ))}
      </Shown>
      <Shown name="MeterBar: 64, 150, no number">
        <MeterBar pct={64} />
        <MeterBar pct={150} color={scoreColor(40)} />
        <MeterBar pct={NaN} />
      </Shown>
      <Shown name="DateBlock: short and long month, unreadable; formatRange" row>
        <DateBlock iso="2024-03-05" />
        <DateBlock iso="2024-10-28" />
        <DateBlock iso="" />
        <Text style={{ color: theme().ink }}>{formatRange('2024-03-05', '2024-03-09')}</Text>
      </Shown>
      <Shown name="subjectColor, ATTENDANCE_STATUS_META" row>
        {SUBJECTS.map((name) => (
          <View key={name} style={{ width: 18, height: 18, borderRadius: 9, backgroundColor: subjectColor(name) }} />
        ))}
        {Object.values(ATTENDANCE_STATUS_META).map(({ label, color }) => (
          <Text key={label} style={{ color }}>
            {label}
          </Text>
        ))}
      </Shown>
      <Shown name="StateView: empty, failed; Loading">
        <StateView title="لا توجد علامات بعد" message="تظهر هنا بعد أول اختبار" />
        <StateView title="تعذّر التحميل" tone="error" message="تحقّق من اتصالك بالإنترنت." onRetry={press} />
        <Loading />
      </Shown>
    </>
  );
}
