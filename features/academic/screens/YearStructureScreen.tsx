/*
 * Shows one school year at a time, with a block for each grade and its sections. The years are
 * sorted first, and useShownYear picks from them, starting from the year id in the route if there
 * is one. Grades and sections are joined into blocks, which feed both the list and the sheet that
 * adds a section. That sheet is opened either from a grade's block or from the button under the
 * list.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { ChalkSwitch, DButton, EmptyNote, font, Screen, Tag, Text, TextLink, theme } from '../../../ui';
import { allOf, LongList } from '../../../ui/lists';
import { useSheet } from '../../../ui/overlays';
import { AddSectionSheet } from '../parts/yearStructure/AddSectionSheet';
import { GradeBlock } from '../parts/yearStructure/GradeBlock';
import { useAcademicYears, useGrades, useSections } from '../queries';
import type { AcademicYear, Grade } from '../records';
import type { AcademicAdminRoutes } from '../routes';
import { formatYearDates, gradesWithSections } from '../rules';
import { newestFirst, offeredYears, useShownYear } from '../parts/yearStructure/shownYear';

type Props = NativeStackScreenProps<AcademicAdminRoutes, 'YearStructure'>;

/** The grades of one school year with their sections, and buttons that add more. */
export function YearStructureScreen({ navigation, route }: Props) {
  const years = useAcademicYears();
  const grades = useGrades();
  const sections = useSections();
  const inOrder = useMemo(() => newestFirst(years.data), [years.data]);
  // The route may have no params at all, hence the optional chaining. The year can be undefined,
  // and the heading, blocks, button and sheet are all left out then.
  const [year, showYear] = useShownYear(inOrder, route.params?.yearId);
  // Worked out from the grades even while the sections are undefined; each block is then told that
  // it is loading, so missing sections are not shown as none.
  const blocks = useMemo(() => gradesWithSections(grades.data, sections.data), [grades.data, sections.data]);
  // The subject tells the two ways of opening apart. A block passes its grade, which the sheet
  // gets as fixedGrade; the button in the footer passes undefined, so no grade is fixed.
  const sheet = useSheet<Grade | undefined>();

  // Without a year the list gets no rows, even if grades have loaded, so that NoYears can take
  // their place. The footer button also waits for the grades, because the sheet takes its grades
  // from the blocks. The sheet is keyed by sheet.opening: when that value changes React mounts it
  // anew, and nothing typed earlier is carried over.
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={allOf({ years, grades, sections })}
        data={year ? blocks : []}
        keyOf={({ grade }) => grade.id}
        renderItem={(block) => <GradeBlock {...block} loading={!sections.data} onAddSection={sheet.open} />}
        gap={14}
        pageful={2}
        header={
          year && (
            <>
              <ChalkSwitch
                testID="structure-year"
                options={offeredYears(inOrder, year).map(({ id, name }) => ({ value: id, label: name }))}
                value={year.id}
                onChange={showYear}
              />
              <YearHeading year={year} onManage={() => navigation.navigate('AcademicYears')} />
            </>
          )
        }
        empty={year ? undefined : <NoYears />}
        footer={
          year && grades.data ? (
            <DButton
              testID="structure-new-grade"
              label="صف وشعبة"
              icon="plus"
              variant="ghost"
              dashed
              onPress={() => sheet.open(undefined)}
            />
          ) : null
        }
      />
      {year && (
        <AddSectionSheet
          key={sheet.opening}
          visible={sheet.visible}
          onClose={sheet.onClose}
          year={year}
          grades={blocks.map(({ grade }) => grade)}
          sections={sections.data ?? []}
          fixedGrade={sheet.subject}
        />
      )}
    </Screen>
  );
}

const NoYears = () => (
  <EmptyNote
    icon="calendar"
    text="لا سنوات دراسية بعد — أنشئ سنة بصفوفها من «الإدارة الأكاديمية» ← «إنشاء سنة دراسية بصفوفها»."
  />
);

/**
 * Only the active year gets the tag for the current year; any other can be looked at here too and
 * is marked as inactive. Managing the years is left to the caller through onManage.
 */
function YearHeading({ year, onManage }: { year: AcademicYear; onManage: () => void }) {
  const { ink, ink3 } = theme();
  return (
    <View style={styles.heading}>
      <View style={styles.title}>
        <Text role="heading" numberOfLines={1} style={[styles.name, font(700, 'display'), { color: ink }]}>
          {year.name}
        </Text>
        <Tag label={year.isActive ? 'السنة الجارية' : 'غير نشطة'} tone={year.isActive ? 'ok' : 'neutral'} />
      </View>
      <Text style={[styles.months, { color: ink3 }]}>{formatYearDates(year)}</Text>
      <View style={styles.link}>
        <TextLink label="إدارة السنوات (تفعيل وأرشفة)" onPress={onManage} />
      </View>
    </View>
  );
}

/**
 * The name may shrink because React Native does not shrink items by default: a long name would
 * push the tag out of the row instead of being cut to one line.
 */
const styles = StyleSheet.create({
  heading: { gap: 4 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { fontSize: 20, flexShrink: 1 },
  months: { fontSize: 13 },
  link: { flexDirection: 'row' },
});
