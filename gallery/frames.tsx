/*
 * Shows the framing pieces of a screen: the aurora background, the chapter index, the board frame,
 * and sections holding timeline rows, a note or a plain row. Everything is static: the page keeps
 * no state, and the handlers it passes do nothing. The samples pair full props with sparse ones,
 * so that optional parts are seen both present and absent.
 */
import { View } from 'react-native';

import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import { EmptyNote, Row, Tag } from '../ui/board';
import { Aurora, BoardFrame, BoardSection, ChalkIndex, TimelineRow, type IndexChapter } from '../ui/frames';
import { Shown } from './Shown';

const press = () => {};

/**
 * The entries differ on purpose: one has a hint, one has a badge and a tone but no hint, and one
 * has a label and hint long enough to need several lines. The middle chapter has an empty entries
 * array, and the caption below expects it to be left out, so two of the three titles should
 * appear.
 */
const CHAPTERS: IndexChapter[] = [
  {
    title: 'الوقت والدوام',
    entries: [
      {
        testID: 'daily',
        label: 'الدوام اليومي',
        hint: 'سياسة الدوام والإشراف على حضور اليوم',
        icon: 'clock',
        onPress: press,
      },
      { testID: 'calendar', label: 'التقويم', icon: 'calendar', tone: 'sec', badge: 3, onPress: press },
    ],
  },
  { title: 'باب بلا مداخل', entries: [] },
  {
    title: 'الدراسة',
    entries: [
      {
        testID: 'academic',
        label: 'الإدارة الأكاديمية والسنوات والصفوف والشعب والمواد',
        hint: 'السنوات والصفوف والشعب والمواد، ومن يدرّس ماذا في كل شعبة من شعب المعهد، وما تبقّى من الأنصبة بلا معلم',
        icon: 'cap',
        tone: 'acc',
        onPress: press,
      },
    ],
  },
];

/**
 * The timeline times fit together: 08:00 plus 45 minutes ends at 08:45, five minutes before the
 * 08:50 row, which ends at 09:35, five minutes before 09:40. The last row passes no sub, detail or
 * state. Of the two sections with a link, only the first also passes onLink.
 */
export default function FramesPage() {
  // Read during render, so the colours are those theme() returns at that moment; a constant at
  // module level would keep the ones from load time.
  const { ink, ink2 } = theme();
  return (
    <>
      <Shown name="Aurora">
        <View style={{ height: 420 }}>
          <Aurora style={{ padding: 16 }}>
            <Text style={{ color: ink }}>يوم دراسي جديد</Text>
          </Aurora>
        </View>
      </Shown>
      <Shown name="ChalkIndex: the chapter without entries is left out">
        <ChalkIndex chapters={CHAPTERS} />
      </Shown>
      <Shown name="BoardFrame">
        <BoardFrame caption="الخميس، 1 كانون الثاني 2026">
          <Text style={{ fontSize: 20, fontWeight: '700', color: ink }}>أهلاً بعودتك</Text>
          <Text style={{ fontSize: 13, color: ink2 }}>ثلاث شعب تنتظر تسجيل حضورها.</Text>
        </BoardFrame>
        <BoardFrame />
      </Shown>
      <Shown name="BoardSection with TimelineRow, flush">
        <BoardSection title="حصص اليوم" icon="clock" link="الجدول" onLink={press} flush>
          <View>
            <TimelineRow time="08:00" sub="45 د" title="رياضيات" detail="الصف السابع، الشعبة أ" state="done" />
            <TimelineRow
              time="08:50"
              sub="45 د"
              title="علوم"
              detail="الصف الثامن، الشعبة ب"
              state="now"
              trailing={<Tag label="الآن" tone="pri" />}
            />
            <TimelineRow time="09:40" title="حصة فراغ" />
          </View>
        </BoardSection>
        <BoardSection
          title="عنوان طويل لا يتّسع له عرض البطاقة على هاتف صغير أبداً"
          trailing={<Tag label="5" tone="bad" />}
        >
          <EmptyNote text="لا شيء اليوم" />
        </BoardSection>
        <BoardSection title="الرصيد" link="الكل">
          <Row title="قسط أيلول" />
        </BoardSection>
      </Shown>
    </>
  );
}
