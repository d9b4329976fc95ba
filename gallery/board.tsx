/*
 * Shows the building blocks of the board: cards, rows, avatars, wells, headers and key-value
 * lines. The page keeps no state, and its presses do nothing. Beside the plain cases it passes
 * awkward input, such as texts too long for a line, a missing value and nested children, so that a
 * change to a block shows its effect on them here.
 */
import { View } from 'react-native';

import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import {
  EmptyNote,
  Glass,
  GroupCard,
  GroupItem,
  Hero,
  HeroChip,
  HeroText,
  InitialsAvatar,
  KeyValue,
  Money,
  Row,
  SectionHeader,
  Tag,
  Toggle,
  Well,
  type KitTone,
} from '../ui/board';
import { Icon } from '../ui/icons';
import { Shown } from './Shown';

/**
 * Typed as a list, so the compiler rejects a wrong tone but doesn't notice a missing one; a new
 * tone has to be added by hand. The tones are the React keys as well. Wells and avatars are
 * separate arrays, so using the same keys in both causes no clash.
 */
const TONES: KitTone[] = ['pri', 'sec', 'acc', 'ok', 'bad', 'warn', 'neutral'];
/**
 * Passed where the pressable form of a component is to be seen; the same component without it
 * shows the plain form.
 */
const press = () => {};

export default function BoardPage() {
  const { ink, ink2 } = theme();
  // The group card gets two rows directly and then a fragment with a null and two more, so it has
  // to cope with nested and empty children. `GroupItem` is shown without a card, as items 0 and 1
  // of 2, the first and the last. The second chip of the hero receives a number and a text as
  // separate children. Of the key-value lines, one has a text, one has no value and one has a node
  // in place of the text.
  return (
    <>
      <Shown name="Hero, HeroText, HeroChip">
        <Hero onPress={press}>
          <HeroText style={{ fontSize: 13 }}>الرصيد المتبقي</HeroText>
          <HeroText style={{ fontSize: 30, fontWeight: '700' }}>1,250,000 ل.س</HeroText>
          <View style={{ flexDirection: 'row', gap: 8, marginTop: 10 }}>
            <HeroChip icon="calendar">الدفعة القادمة</HeroChip>
            <HeroChip>{3} أقساط</HeroChip>
          </View>
        </Hero>
      </Shown>
      <Shown name="Glass: plain, strong, pressable">
        <Glass padded>
          <Text style={{ color: ink }}>بطاقة على اللوح</Text>
        </Glass>
        <Glass padded strong>
          <Text style={{ color: ink }}>بطاقة أقوى</Text>
        </Glass>
        <Glass padded onPress={press}>
          <Text style={{ color: ink }}>بطاقة تُضغط</Text>
        </Glass>
      </Shown>
      <Shown name="Well, InitialsAvatar" row>
        {TONES.map((tone) => (
          <Well key={tone} icon="bell" tone={tone} />
        ))}
        {TONES.map((tone) => (
          <InitialsAvatar key={tone} name="د. سامر الحلبي" tone={tone} />
        ))}
      </Shown>
      <SectionHeader
        title="طلاب الشعبة"
        trailing={<Text style={{ fontSize: 12, color: ink2 }}>24</Text>}
        link="عرض الكل"
        onLink={press}
      />
      <GroupCard>
        <Row
          leading={<InitialsAvatar name="ليلى الخطيب" />}
          title="ليلى الخطيب"
          subtitle="الصف السابع"
          onPress={press}
        />
        <Row leading={<Well icon="clock" tone="warn" />} title="طلب تأخّر" subtitle="قيد المراجعة" highlighted />
        <>
          {null}
          <Row title="الإشعارات" trailing={<Toggle value accessibilityLabel="الإشعارات" />} />
          <Row
            leading={<Icon name="wallet" />}
            title="اسم طويل جداً لا يتّسع له السطر الواحد في هاتف صغير"
            subtitle="وصف طويل يأخذ سطرين حين يُسمح له بذلك، وإلا فإنه يُقصّ عند نهاية السطر الأول كما يجب"
            trailing={<Money amount={1500} sign="out" />}
            extra={<Tag label="متأخّر" tone="bad" />}
            onPress={press}
          />
        </>
      </GroupCard>
      <Shown name="GroupItem">
        <View>
          {['الأول', 'الثاني'].map((title, index) => (
            <GroupItem key={title} index={index} count={2}>
              <Row title={title} onPress={press} />
            </GroupItem>
          ))}
        </View>
      </Shown>
      <Glass padded>
        <KeyValue label="رقم الهاتف" value="+963991234567" />
        <KeyValue label="البريد" />
        <KeyValue label="الحالة" valueNode={<Tag label="نشط" tone="ok" />} last />
      </Glass>
      <Glass>
        <EmptyNote icon="users" text="لا يوجد طلاب في هذه الشعبة بعد" />
      </Glass>
    </>
  );
}
