/*
 * The chosen period is held here and used twice: as the argument of the query and as the value of
 * the date fields in the header. Picking other dates therefore changes what is asked for. WorkLog
 * gets the query itself, not its data, and draws the days from it. It gets no handler for edits,
 * so this screen offers no way to change a day.
 */
import { StyleSheet, View } from 'react-native';

import { ScreenHero } from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { PeriodFields, usePeriod } from '../parts/Period';
import { WorkLog } from '../parts/WorkLog';
import { useMyWorkLog } from '../queries';

const help = helpOf(
  'يعرض سجل دوامك اليومي (حضور/تأخير/غياب) المشتقّ تلقائياً من جهاز البصمة.',
  'اختر نطاق التاريخ من الحقلين لعرض فترة محدَّدة.',
);

/** The teacher's own days, read-only. */
export function MyWorkLogScreen() {
  const [period, setPeriod] = usePeriod();
  return (
    <View style={styles.screen}>
      <ScreenHero title="دوامي" subtitle="سجل حضورك المشتقّ من جهاز البصمة" info={help} />
      <WorkLog
        query={useMyWorkLog(period)}
        header={<PeriodFields value={period} onChange={setPeriod} />}
        summaryTitle="ملخّص الفترة"
        labels={{ present: 'أيام حضور', late: 'أيام تأخير', absent: 'أيام غياب', rate: 'نسبة دوامك' }}
        emptyText="لا أيام مسجَّلة في هذه الفترة. الأيام التي لا حصص لك فيها تُعَدّ راحةً ولا تُسجَّل."
        hint="هذا السجل للاطلاع. لتصحيح أي يوم راجع الإدارة — التعديل من صلاحيتها، وقيمة البصمة تبقى محفوظة كما هي."
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
