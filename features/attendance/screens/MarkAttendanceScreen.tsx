/*
 * Leads from choosing a lesson to marking its students, with the chosen lesson as the one state
 * that decides the step. A route that names a full lesson skips the first step, and new parameters
 * can switch the lesson while the screen is open.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppNavigation } from '../../../core/navigation';
import { centeredColumn, ScreenHero, StepIndicator } from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { useStrayTapGuard } from '../../../ui/overlays';
import { type ChosenLesson, RosterStep } from '../parts/RosterStep';
import { SectionDateStep } from '../parts/SectionDateStep';
import type { AttendanceEntryRoutes } from '../routes';

const help = helpOf('اختر الشعبة والتاريخ، ثم حدّد حالة كل طالب (حاضر/متأخر/غائب/بعذر) واحفظ.');

/** Marks a lesson's attendance in two steps: first the lesson, then its students. */
export function MarkAttendanceScreen() {
  const navigation = useAppNavigation();
  const { params = {} } = useRoute<RouteProp<AttendanceEntryRoutes, 'MarkAttendance'>>();
  // Compared as text, because equal parameters may arrive as a new object. A different `openedAt`
  // changes the text and so reopens the same lesson.
  const asked = JSON.stringify(params);
  const [opened, setOpened] = useState(asked);
  const [lesson, setLesson] = useState(() => lessonOf(params));
  // Setting state while rendering makes React render again at once, before the old lesson's roster
  // is shown. Storing `asked` first ends the loop.
  if (opened !== asked) {
    setOpened(asked);
    // Parameters without a full lesson leave the shown one in place.
    setLesson((shown) => lessonOf(params) ?? shown);
  }

  return (
    <View {...useStrayTapGuard(!!lesson)} style={styles.screen}>
      <ScreenHero
        title="تسجيل الحضور"
        subtitle=""
        showLogo={false}
        onBack={navigation.canGoBack() ? navigation.goBack : undefined}
        info={help}
      />
      <View style={styles.steps}>
        {lesson ? (
          <StepIndicator step={2} total={2} label="قائمة الطلاب" onBack={() => setLesson(undefined)} />
        ) : (
          <StepIndicator step={1} total={2} label="الشعبة والتاريخ" />
        )}
      </View>
      {lesson ? <RosterStep {...lesson} /> : <SectionDateStep onContinue={setLesson} />}
    </View>
  );
}

/**
 * Section, date and lesson id must all be there; with any of them missing the user starts at step
 * one. The section's id is only checked, not passed on.
 */
function lessonOf(params: NonNullable<AttendanceEntryRoutes['MarkAttendance']>): ChosenLesson | undefined {
  const { sectionId, date, classScheduleId, sectionName = '', lessonLabel } = params;
  return sectionId && date && classScheduleId ? { sectionName, date, classScheduleId, lessonLabel } : undefined;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  steps: { ...centeredColumn, paddingHorizontal: 16, paddingBottom: 10 },
});
