/*
 * Lays out the report kit's pickers, cards and charts in groups, with fixed data chosen to bring
 * out their edge cases: loading, failure, null values, a total of zero and text longer than its
 * space. ReportsPage holds the few values that can change and hands them to the pickers, whose
 * callbacks write them back. The charts take literals or the constants above the page, so no
 * choice made in a picker alters a chart. Nothing is fetched here; the loading and failed views
 * come from the props alone.
 */
import { useState } from 'react';
import { View } from 'react-native';

import type { DateRange } from '../core/dateRanges';
import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import type { SectionOption } from '../features/academic/sectionOptions';
import {
  ATTENDANCE_COLOR,
  AttendanceLegend,
  BarChart,
  Chip,
  DateField,
  DateRangeField,
  DonutChart,
  GrowBarStack,
  KpiRow,
  LineChart,
  MetricCard,
  RateBar,
  ReportScopePicker,
  Reveal,
  Screen,
  SectionPicker,
  seriesColor,
  STATUS_COLOR,
  Surface,
} from '../features/reports/kit';
import type { ReportScope } from '../features/reports/kit/scope';
import { Shown } from './Shown';

/**
 * Serves where a control needs a callback but the page keeps no result. A picker given this
 * handler stays at the value passed to it, such as null for the loading and failed scope pickers.
 */
const press = () => {};

/**
 * Three grades times two section names give six options. The id joins both names, because a
 * section name alone repeats in the next grade and would not tell two options apart. gradeOrder is
 * the grade's index, so both sections of the first grade carry 0 and both of the last carry 2.
 */
const SECTIONS: SectionOption[] = ['التاسع', 'العاشر', 'بكالوريا علمي'].flatMap((gradeName, gradeOrder) =>
  ['أ', 'ب'].map((name) => ({ id: `${gradeName}${name}`, name, gradeId: gradeName, gradeName, gradeOrder })),
);

/**
 * The totals are 23, 22, 11 and 0. The stacks below get maxTotal 23, typed by hand to equal the
 * largest of them, so raise it along with any bigger day. The last entry shows a day without
 * records. Stacks start 70 apart through their index: 0, 70, 140 and 210.
 */
const DAYS = [
  { present: 18, late: 3, absent: 2 },
  { present: 20, late: 1, absent: 1 },
  { present: 11, late: 0, absent: 0 },
  { present: 0, late: 0, absent: 0 },
];

/**
 * The donut names its four colours directly, while the bar stacks look theirs up by status in the
 * same table, so a status has one colour in both charts.
 */
const { present, late, absent, excused } = ATTENDANCE_COLOR;

/**
 * Some figures depend on each other. The donut's 18, 3, 2 and 0 add up to the 23 in its centre
 * text, which is a plain string and does not follow the data. In the first line chart both series
 * have seven entries to match the seven labels; null marks a day without a value, which leaves 85
 * alone between two gaps. In the last group the text is 320 high inside a box of 260, so the chart
 * under it starts out of sight and has to be scrolled to.
 */
export default function ReportsPage() {
  const { ink, line } = theme();
  // Null means no section is chosen. The three section pickers share this value, so a choice made
  // in one shows in the others too.
  const [section, setSection] = useState<string | null>(null);
  // Drives the first scope picker; the other two are fixed at null with no options.
  const [scope, setScope] = useState<ReportScope | null>(null);
  // Both ends start open. The picker's onChange replaces the whole object, so it has to deliver
  // fromDate and toDate together.
  const [range, setRange] = useState<DateRange>({ fromDate: null, toDate: null });
  // Spread into the three section pickers, so that they differ just in variant, hint and error
  // props.
  const choice = { options: SECTIONS, value: section, onChange: setSection };
  return (
    <>
      <Shown name="ReportScopePicker: wide, loading, failed">
        <ReportScopePicker options={SECTIONS} value={scope} onChange={setScope} allowWide />
        <ReportScopePicker options={[]} value={null} onChange={press} loading />
        <ReportScopePicker options={[]} value={null} onChange={press} isError onRetry={press} hint="للمدير" />
      </Shown>
      <Shown name="SectionPicker: dropdown, chips, failed">
        <SectionPicker {...choice} variant="dropdown" hint="تظهر لك الشعب المُسندة إليك فقط." />
        <SectionPicker {...choice} />
        <SectionPicker {...choice} isError onRetry={press} />
      </Shown>
      <Shown name="DateRangeField, DateField">
        <DateRangeField {...range} onChange={setRange} />
        <DateField label="اليوم" onChange={press} />
      </Shown>
      <Shown name="KpiRow, MetricCard">
        <KpiRow>
          <MetricCard icon="people-outline" label="الطلاب" value={412} caption="في 14 شعبة" onPress={press} />
          <MetricCard
            icon="stats-chart-outline"
            label="نسبة الحضور"
            value="71.5%"
            valueColor={STATUS_COLOR.bad}
            iconTone="danger"
          />
        </KpiRow>
      </Shown>
      <Shown name="Chip: chosen, stretched" row>
        <Chip label="كل المواد" active onPress={press} />
        <Chip label="رياضيات" stretch onPress={press} />
      </Shown>
      <Shown name="BarChart: each band, without a value">
        <Surface>
          <BarChart
            data={[
              { key: '1', label: 'رياضيات', value: 91.46, band: 'good', caption: '24 علامة' },
              { key: '2', label: 'علوم', value: 70, band: 'mid', caption: '8 علامة' },
              { key: '3', label: 'لغة عربية وآدابها للصف الثالث الثانوي', value: 55, band: 'warn' },
              { key: '4', label: 'تاريخ', value: 20, band: 'bad' },
              { key: '5', label: 'رسم', value: null, band: 'none' },
            ]}
          />
        </Surface>
      </Shown>
      <Shown name="RateBar: 96, 80, 40, none">
        {[96, 80, 40, null].map((value) => (
          <RateBar key={value} value={value} />
        ))}
      </Shown>
      <Shown name="GrowBarStack, AttendanceLegend">
        <View style={{ flexDirection: 'row', justifyContent: 'space-around' }}>
          {DAYS.map((day, index) => (
            <GrowBarStack
              key={index}
              maxTotal={23}
              delay={70 * index}
              segments={(['present', 'late', 'absent'] as const).map((status) => ({
                key: status,
                value: day[status],
                color: ATTENDANCE_COLOR[status],
              }))}
            />
          ))}
        </View>
        <AttendanceLegend />
        <AttendanceLegend counts={{ present: 1280, late: 3, absent: 2, excused: 0 }} />
      </Shown>
      <Shown name="LineChart: a gap, a lone value, more labels than room">
        <LineChart
          xLabels={['7 آذار', '9 آذار', '14 آذار', '2 نيسان', '5 نيسان', '1 ت1', '3 ت1']}
          series={[
            { key: 'a', color: seriesColor(0), data: [40, null, 60, 70, 82, 90, 100] },
            { key: 'b', color: seriesColor(1), data: [null, 85, null, 62, 58, null, null] },
          ]}
        />
        <LineChart xLabels={['7 آذار']} series={[{ key: 'a', color: seriesColor(2), data: [64] }]} height={140} />
      </Shown>
      <Shown name="DonutChart: shares, one, zeros">
        <DonutChart
          centerValue="18 / 23"
          centerLabel="حاضر"
          data={[
            { key: 'p', label: 'حاضر', value: 18, color: present },
            { key: 'l', label: 'متأخر', value: 3, color: late },
            { key: 'a', label: 'غائب', value: 2, color: absent },
            { key: 'e', label: 'بعذر', value: 0, color: excused },
          ]}
        />
        <DonutChart size={90} data={[{ key: 'p', label: 'حاضر', value: 7, color: present }]} />
        <DonutChart size={90} data={[{ key: 'p', label: 'حاضر', value: 0, color: present }]} />
      </Shown>
      <Shown name="Screen with Reveal: what grows inside grows when it is scrolled into sight">
        <View style={{ height: 260, borderWidth: 1, borderColor: line }}>
          <Screen>
            <Text style={{ height: 320, color: ink }}>مرّر إلى الأسفل</Text>
            <Reveal>
              <BarChart data={[{ key: '1', label: 'رياضيات', value: 80, band: 'good' }]} />
            </Reveal>
          </Screen>
        </View>
      </Shown>
    </>
  );
}
