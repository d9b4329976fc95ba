/*
 * Shows the daily roster of one section for a chosen date. The section is either fixed by the
 * route or picked from those of the teacher, and until there is one the screen shows just the
 * picker. Section and date live in the screen, and both are handed down to the roster along with
 * the picker itself.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppNavigation } from '../../../core/navigation';
import { ScreenHero, SectionCard, Text, theme } from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { FieldFrame } from '../../../ui/inputs';
import { LongList } from '../../../ui/lists';
import { DateField } from '../../../ui/pickers/DateRangeField';
import { DayRoster } from '../parts/DayRoster';
import { RecordChips } from '../parts/RecordChips';
import type { AttendanceEntryRoutes } from '../routes';
import { useTeachersSections } from '../useTeachersSections';
import { useSelectedDate } from '../useSelectedDate';

const help = helpOf(
  'اختر الشعبة والتاريخ لعرض دوام الطلاب المشتقّ تلقائياً من جهاز البصمة.',
  'اضغط حالة أي طالب (حاضر/متأخر/غائب/بعذر) لتغييرها — اختيار "بعذر" يفتح نافذة لكتابة السبب.',
  'إن عدّلت حالة تخالف ما سجّله الجهاز، يظهر حقل ملاحظة اختياري لتوضيح السبب.',
  'اضغط "حفظ الدوام" أسفل الشاشة — يُرسل فقط الطلاب الذين عدّلت حالتهم.',
);

/** The daily attendance of one section: the one from the route, or one that the teacher selects. */
export function DailyAttendanceRosterScreen() {
  const navigation = useAppNavigation();
  // The route can be opened without parameters, hence the optional access throughout.
  const { params } = useRoute<RouteProp<AttendanceEntryRoutes, 'DailyAttendanceRoster'>>();
  const { today, date, setDate } = useSelectedDate(params?.date);
  const [chosen, setChosen] = useState<{ id: string; name: string }>();
  // A section from the route wins over a chosen one and can't be changed here, since the picker
  // then shows its name as text. A missing name becomes an empty string, so the id alone is enough
  // to open the roster.
  const section = params?.sectionId ? { id: params.sectionId, name: params.sectionName ?? '' } : chosen;

  // Passed as an element to whichever list is shown. Choosing a section swaps one list for the
  // other, but the choice and the date survive because they are kept in the screen and not in the
  // picker.
  const picker = (
    <SectionCard style={styles.card}>
      {params?.sectionId ? (
        <FieldFrame kind="form" label="الشعبة">
          <Text style={{ color: theme().ink }}>{params.sectionName}</Text>
        </FieldFrame>
      ) : (
        <TeachersSectionField value={chosen?.id} onChange={setChosen} />
      )}
      <DateField label="التاريخ" value={date} maxYMD={today} onChange={setDate} testID="roster-date" />
    </SectionCard>
  );
  // Without a section, an empty list serves merely to carry the picker as its header.
  return (
    <View style={styles.screen}>
      <ScreenHero
        title="الدوام اليومي (بصمة)"
        subtitle=""
        showLogo={false}
        onBack={navigation.canGoBack() ? navigation.goBack : undefined}
        info={help}
      />
      {section ? (
        <DayRoster section={section} date={date} picker={picker} />
      ) : (
        <LongList data={[]} keyOf={String} renderItem={() => <></>} header={picker} />
      )}
    </View>
  );
}

interface SectionFieldProps {
  value: string | undefined;
  onChange: (section: { id: string; name: string } | undefined) => void;
}

/**
 * The chips report an id, and the parent needs the name too, so the section is looked up again. An
 * id that isn't found gives undefined, which takes the screen back to the picker alone.
 */
function TeachersSectionField({ value, onChange }: SectionFieldProps) {
  const assigned = useTeachersSections();
  return (
    <RecordChips
      label="الشعبة"
      query={assigned}
      records={assigned.sections}
      value={value}
      onChange={(id) => onChange(assigned.sections.find((section) => section.id === id))}
      emptyText="لا توجد شعب مُسندة لك بعد — راجع الإدارة."
      testID="section"
    />
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 }, card: { gap: 16 } });
