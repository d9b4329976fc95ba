/*
 * Shows the buttons, links, tags, chips, switches, progress bars, amounts and the pager. Controls
 * that hold a value are wired to the page's state, so they can be tried out, and the rest get an
 * empty handler. The samples also cover the limits: disabled and loading buttons, a badge of zero,
 * a share above 100 and an amount that isn't a number.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { theme } from '../core/theme/engine';
import {
  Chip,
  ChipScroller,
  DButton,
  FloatingAction,
  Hero,
  IconButton,
  LegendChip,
  LegendDot,
  Money,
  Pager,
  ProgressBar,
  Segmented,
  Tag,
  TextLink,
  Toggle,
  type ButtonVariant,
  type KitTone,
} from '../ui/board';
import { Shown } from './Shown';

/**
 * `onHero` is left out, because it is meant for the coloured ground of a `Hero` and is shown on
 * one separately.
 */
const VARIANTS: ButtonVariant[] = ['primary', 'soft', 'ghost', 'success', 'danger'];
const TONES: KitTone[] = ['pri', 'sec', 'acc', 'ok', 'bad', 'warn', 'neutral'];
/**
 * Used whole by the segmented control. The chips add two more choices in a copy, so that their row
 * grows longer and the shared list stays at three.
 */
const DAYS = [
  { value: 'day', label: 'اليوم' },
  { value: 'week', label: 'الأسبوع' },
  { value: 'month', label: 'الشهر' },
];
/**
 * Keeps enabled samples pressable without any effect. The disabled link receives it too, so the
 * look of that one comes from `disabled` and not from a missing handler.
 */
const press = () => {};

export default function ControlsPage() {
  // Two switches share this value, the second one reversed: while it is true the first is on and
  // the second off. Turning the second on passes true, which sets this to false and turns the
  // first off.
  const [on, setOn] = useState(true);
  const [tab, setTab] = useState('day');
  // Separate from `tab`, although both start at `day`: the chips offer values that the segmented
  // control doesn't have.
  const [chip, setChip] = useState('day');
  // Starts at 2 of 4, so that both directions are open. The pager gets `canPrev` only above 1 and
  // `canNext` only below 4, and these two conditions are what keeps the page between 1 and 4.
  const [page, setPage] = useState(2);
  // The button below swaps it for the rest up to 100, so it goes from 64 to 36 and back, which
  // shows the bar moving both ways.
  const [pct, setPct] = useState(64);
  const { primary, secondary, danger } = theme();
  // The other two progress bars have fixed input outside the usual range, 140 and `NaN`. The
  // badges are 3, 12 and 0, for one digit, two digits and nothing to count. `Money` gets numbers,
  // a numeric text and a text that can't be read as a number.
  return (
    <>
      <Shown name="DButton: each variant, with an icon, small, disabled, loading">
        {VARIANTS.map((variant) => (
          <DButton key={variant} label="حفظ التغييرات" variant={variant} icon="check" block onPress={press} />
        ))}
        <DButton label="بحدود أغمق" variant="ghost" dashed iconAfter="chevL" onPress={press} />
        <DButton label="لا يُضغط" disabled block />
        <DButton label="قيد الحفظ" loading block />
        <Hero>
          <DButton label="ادفع الآن" variant="onHero" icon="wallet" onPress={press} />
        </Hero>
      </Shown>
      <Shown name="DButton small" row>
        {VARIANTS.map((variant) => (
          <DButton key={variant} label="إضافة" variant={variant} icon="plus" small onPress={press} />
        ))}
        <DButton label="إضافة" small loading />
      </Shown>
      <Shown name="TextLink, disabled; FloatingAction">
        <TextLink label="نسيت كلمة المرور؟" onPress={press} />
        <TextLink label="إعادة الإرسال بعد 30 ثانية" disabled onPress={press} />
        <View style={{ height: 68 }}>
          <FloatingAction>
            <DButton label="طالب جديد" icon="userPlus" style={{ flex: 1 }} onPress={press} />
          </FloatingAction>
        </View>
      </Shown>
      <Shown name="IconButton" row>
        <IconButton icon="bell" badge={3} accessibilityLabel="الإشعارات" onPress={press} />
        <IconButton icon="bell" badge={12} accessibilityLabel="الإشعارات" onPress={press} />
        <IconButton icon="search" badge={0} accessibilityLabel="بحث" onPress={press} />
        <IconButton icon="trash" size={44} color={danger} accessibilityLabel="حذف" onPress={press} />
      </Shown>
      <Shown name="Tag" row>
        {TONES.map((tone) => (
          <Tag key={tone} label="حاضر" tone={tone} icon="check" />
        ))}
        <Tag label="18 / 20" tone="ok" numeric />
      </Shown>
      <Shown name="Chip, ChipScroller">
        <ChipScroller>
          {[...DAYS, { value: 'term', label: 'الفصل الدراسي' }, { value: 'year', label: 'السنة' }].map((day) => (
            <Chip
              key={day.value}
              icon="calendar"
              label={day.label}
              active={chip === day.value}
              onPress={() => setChip(day.value)}
            />
          ))}
        </ChipScroller>
      </Shown>
      <Shown name="Segmented">
        <Segmented options={DAYS} value={tab} onChange={setTab} testID="range" />
      </Shown>
      <Shown name="Toggle" row>
        <Toggle value={on} onChange={setOn} accessibilityLabel="الإشعارات" testID="toggle" />
        <Toggle value={!on} onChange={(value) => setOn(!value)} accessibilityLabel="الصوت" />
        <Toggle value disabled accessibilityLabel="مقفل" />
        <Toggle value={false} disabled accessibilityLabel="مقفل" />
      </Shown>
      <Shown name="ProgressBar">
        <ProgressBar pct={pct} />
        <ProgressBar pct={140} color={secondary} height={12} />
        <ProgressBar pct={NaN} />
        <DButton small variant="soft" label="غيّر النسبة" onPress={() => setPct(100 - pct)} />
      </Shown>
      <Shown name="LegendDot, LegendChip" row>
        <LegendDot color={primary} label="حضور" />
        <LegendDot color={danger} label="غياب" />
        <LegendChip color={primary} label="الإيرادات" onPress={press} />
        <LegendChip color={danger} label="المصروفات" off onPress={press} />
      </Shown>
      <Shown name="Money" row>
        <Money amount={1250000} currency="ل.س" size={20} />
        <Money amount="1500.50" sign="out" />
        <Money amount={300} sign="in" currency="ل.س" />
        <Money amount="غير معروف" />
      </Shown>
      <Shown name="Pager">
        <Pager
          page={page}
          totalPages={4}
          canPrev={page > 1}
          canNext={page < 4}
          onPrev={() => setPage(page - 1)}
          onNext={() => setPage(page + 1)}
        />
      </Shown>
    </>
  );
}
