/*
 * Shows the figures that present numbers: orbiting metrics, rings, hatched bars and columns,
 * tallies and trend lines. The page has no state; each sample gets fixed values, chosen around the
 * points where a drawing changes, such as zero, a very small share, a full one and no value.
 */
import { theme } from '../core/theme/engine';
import { ChalkArrow, ChalkTrend, HatchBar, HatchColumn, OrbitStats, Rings, Tally } from '../ui';
import { Shown } from './Shown';

/**
 * Only some metrics receive it, so those that open something can be compared with those that
 * don't.
 */
const press = () => {};

export default function FiguresPage() {
  const { primary, secondary, accent, success, danger, ink } = theme();
  // `OrbitStats` is given five metrics although its caption promises four, to show what becomes of
  // one too many, and then an empty list. One metric carries a long label and a long note, to test
  // how the text fits. In the first rings, `display` gives the text 58.4% for an arc of 58. A
  // hatched bar with null stands next to one with 0, so that no value and a value of nothing can
  // be told apart. The tallies stop just before, at and after a group of five: 4, 5 and 10.
  return (
    <>
      <Shown name="OrbitStats: four of five metrics">
        <OrbitStats
          metrics={[
            { label: 'الحضور اليوم', value: '96', unit: '%', sub: '397 من 412', pct: 96, icon: 'check', onOpen: press },
            { label: 'الطلاب', value: '412', icon: 'users', tone: 'sec' },
            {
              label: 'الأقساط المستحقّة على طلاب المرحلة الثانوية',
              value: '1,250,000',
              unit: 'ل.س',
              sub: 'تشمل أقساط الفصل الأول كلّها وما تأخّر من العام الماضي، ولا تشمل أجور النقل ولا الكتب',
              icon: 'wallet',
              tone: 'bad',
              onOpen: press,
            },
            { label: 'المعدل', value: '0', unit: '%', pct: 0, icon: 'chart', tone: 'warn' },
            { label: 'الخامس', value: '5', icon: 'chart' },
          ]}
        />
        <OrbitStats metrics={[]} />
      </Shown>
      <Shown name="Rings: three, one with a long label, zero">
        <Rings
          items={[
            { label: 'الحضور', value: 92, color: success },
            { label: 'التحصيل', value: 58, color: primary, display: '58.4%' },
            { label: 'السلوك', value: 100, color: accent },
          ]}
        />
        <Rings
          items={[
            { label: 'نسبة تسديد الأقساط المستحقّة', value: 0, color: danger },
            { label: 'الحضور', value: 7, color: secondary },
          ]}
        />
      </Shown>
      <Shown name="HatchBar: 100, 45, 3, 0, none">
        {[100, 45, 3, 0, null].map((pct) => (
          <HatchBar key={pct} pct={pct} color={primary} track={ink} />
        ))}
        <HatchBar pct={70} color={danger} track={ink} height={10} />
      </Shown>
      <Shown name="HatchColumn: 100, 45, 3, 0" row>
        {[100, 45, 3, 0].map((pct) => (
          <HatchColumn key={pct} pct={pct} color={accent} track={ink} width={34} height={96} />
        ))}
      </Shown>
      <Shown name="Tally: 0, 4, 5, 10" row>
        {[0, 4, 5, 10].map((filled) => (
          <Tally key={filled} filled={filled} color={primary} faint={ink} />
        ))}
      </Shown>
      <Shown name="ChalkTrend with ChalkArrow: rising, falling, level, one value" row>
        <ChalkTrend values={[61, 64, 60, 72, 78]} color={primary} width={124} height={48} />
        <ChalkArrow up color={success} />
        <ChalkTrend values={[90, 71]} color={primary} />
        <ChalkArrow up={false} color={danger} />
        <ChalkTrend values={[50, 50, 50]} color={primary} />
        <ChalkTrend values={[50]} color={primary} />
      </Shown>
    </>
  );
}
