/*
 * Shows the teacher's index of everything outside the daily classes, in two chapters below a card
 * with name and position. Entries whose text never changes are constants of the module; the
 * timetable and notification entries come from hooks, because they depend on loaded data.
 * `RouteIndex` gets them all in one list per chapter, in the order in which they are written.
 */
import { StyleSheet, View } from 'react-native';

import { hhmmOf } from '../../core/dates';
import { useTenantProfile } from '../../core/institute/queries';
import { openRoute, useAppNavigation } from '../../core/navigation';
import { useAuth } from '../../core/session/operations';
import { useTeacherOverview } from '../../features/reports/queries';
import { Glass, InitialsAvatar } from '../../ui';
import { RowContent } from '../../ui/board';
import { helpOf } from '../../ui/chrome';
import { HomeHero } from '../HomeHero';
import { useNotificationsEntry } from '../notificationsEntry';
import { RouteIndex } from '../RouteIndex';
import { useHomeTime } from '../../core/useHomeTime';
import { remainingLessons, remainingText } from './day';
import type { RouteEntry } from '../../ui/navigators';

/** The link to the timetable, with the number of today's remaining classes. */
function useTimetableEntry(): RouteEntry {
  const overview = useTeacherOverview();
  const now = hhmmOf(useHomeTime([overview]));
  // Undefined until the overview has arrived, and the hint then describes the timetable in
  // general. An empty list is truthy, so a day without classes still goes through `remainingText`,
  // with the count the list yields.
  const classes = overview.data?.today.classes;
  return {
    opens: 'Timetable',
    label: 'جدولي الأسبوعي',
    hint: classes ? remainingText(remainingLessons(classes, now)) : 'حصصك في كل يوم بموادها وشعبها',
    icon: 'grid',
    tone: 'pri',
    testID: 'teacher-me-timetable',
  };
}

/**
 * `opens` holds the name under which a route is registered in the navigator, so renaming a route
 * means changing it here too. The order of the array is the order within the chapter, after the
 * timetable.
 */
const work: RouteEntry[] = [
  {
    opens: 'Calendar',
    label: 'التقويم',
    hint: 'العطل والامتحانات والمناسبات',
    icon: 'calendar',
    tone: 'sec',
    testID: 'teacher-me-calendar',
  },
  {
    opens: 'BehavioralNotes',
    label: 'الملاحظات السلوكية',
    hint: 'سجّل ملاحظة عن طالب أو راجع ملاحظات شعبك',
    icon: 'note',
    tone: 'bad',
    testID: 'teacher-me-notes',
  },
  {
    opens: 'Reports',
    label: 'تقارير شعبي',
    hint: 'الحضور والتحصيل لكل شعبة',
    icon: 'chart',
    tone: 'acc',
    testID: 'teacher-me-reports',
  },
];

/**
 * Kept apart from `work`, because these entries concern the teacher's own pay and attendance and
 * belong to the second chapter.
 */
const employment: RouteEntry[] = [
  {
    opens: 'MyPayroll',
    label: 'راتبي',
    hint: 'الجلسات المحتسبة وما صُرف وما بقي',
    icon: 'wallet',
    tone: 'ok',
    testID: 'teacher-me-payroll',
  },
  {
    opens: 'MyWorkLog',
    label: 'دوامي',
    hint: 'حضورك أنت من جهاز البصمة — للاطلاع',
    icon: 'finger',
    tone: 'ok',
    testID: 'teacher-me-worklog',
  },
];

/**
 * Leads to the same route as a press on the identity card at the top, so both need changing if the
 * profile moves.
 */
const account: RouteEntry = {
  opens: 'AccountProfile',
  label: 'حسابي',
  hint: 'بياناتك وتسجيل الخروج',
  icon: 'user',
  tone: 'pri',
  testID: 'teacher-me-account',
};

const help = helpOf('فهرس ما يخصّك خارج حصص اليوم: جدولك وتقويمك وملاحظاتك وتقاريرك، ثم راتبك ودوامك وحسابك.');

/**
 * The hooks are called here, not inside the list of chapters, so that they run in a fixed order at
 * each render.
 */
export function TeacherMeScreen() {
  const { user } = useAuth();
  const timetable = useTimetableEntry();
  const notifications = useNotificationsEntry('teacher-me-notifications');
  return (
    <View style={styles.page}>
      <HomeHero title="أنا" subtitle={user?.fullName} info={help} />
      <RouteIndex
        header={<Identity name={user?.fullName ?? ''} />}
        chapters={[
          { title: 'عملي', entries: [timetable, ...work] },
          { title: 'أنا', entries: [...employment, notifications, account] },
        ]}
      />
    </View>
  );
}

/**
 * The name is an empty string while there is no user, so the card is drawn in that case too.
 */
function Identity({ name }: { name: string }) {
  const navigation = useAppNavigation();
  const institute = useTenantProfile().data?.name;
  // The institute's name is missing until its profile is loaded. Filtering leaves "أستاذ" alone
  // then, without a separator; with the name "X" the text is "أستاذ · X". The same text serves as
  // subtitle and as part of the spoken hint.
  const position = ['أستاذ', institute].filter(Boolean).join(' · ');
  return (
    <Glass
      style={styles.identity}
      accessibilityLabel="حسابي"
      accessibilityHint={`${name}، ${position}`}
      testID="teacher-me-identity"
      onPress={() => openRoute(navigation, 'AccountProfile')}
    >
      <RowContent leading={<InitialsAvatar name={name} size={56} />} title={name} subtitle={position} chevron />
    </Glass>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  identity: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
});
