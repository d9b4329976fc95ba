/*
 * Puts together the teacher's start screen from three readings: the day's overview, the students
 * at risk and the grade trends. Only the overview holds the screen back; the other two go to the
 * lower sections, which handle their own loading. One clock value is read here and handed down, so
 * that the cards agree on the time. The cards don't open the assessment book or the timetable
 * themselves: they report a press, and the handlers here turn it into navigation.
 */
import { StyleSheet, View } from 'react-native';

import { formatDateLevant, hhmmOf } from '../../core/dates';
import { type AppNavigation, canOpen, openRoute, useAppNavigation } from '../../core/navigation';
import { useAuth } from '../../core/session/operations';
import { useHomeTime } from '../../core/useHomeTime';
import { sectionLabel, shortSectionLabel } from '../../features/academic/rules';
import type { BookIntent } from '../../features/assessments/book';
import { useAtRiskStudents, useSectionGradeTrends, useTeacherOverview } from '../../features/reports/queries';
import { helpOf } from '../../ui/chrome';
import { Loaded } from '../../ui/lists';
import { placeholderOfHeight, lazyComponent } from '../../ui/navigators';
import { Screen } from '../../ui/student';
import { HomeHero } from '../HomeHero';
import type { TeacherClass } from './day';
import { DaySchedule } from './DaySchedule';
import { NextClassCard } from './NextClassCard';
import { RunningClass } from './RunningClass';
import { TeacherFigures } from './TeacherFigures';
import { TodoAssessments } from './TodoAssessments';
import { UpcomingEvents } from './UpcomingEvents';

/**
 * Loaded separately from the rest of the screen. The placeholder is given a height of 600, so that
 * the page has room set aside for the part still to come.
 */
const SectionFigures = lazyComponent(
  async () => (await import('./SectionFigures')).SectionFigures,
  placeholderOfHeight(600),
);

const help = helpOf(
  'تبدأ الشاشة بالحصة الجارية، ثم خطّ اليوم: ما انتهى وما يجري وما بقي، ثم أرقام شعبك والطلاب الذين يحتاجون متابعة.',
  'الراتب والدوام والجدول الأسبوعي والملاحظات السلوكية في تبويب «أنا».',
  'تسجيل الحضور من مهامّ السكرتيرة — لا يظهر هنا.',
);

/**
 * Removes `nonce` from each member of the union separately. A plain `Omit<BookIntent, 'nonce'>`
 * would keep only the keys that all members share and so lose `section` and `open`. The `infer
 * One` step provides the type parameter over which the inner condition distributes. Callers can't
 * pass a nonce, as `openBook` adds it.
 */
type Intent = BookIntent extends infer One ? (One extends BookIntent ? Omit<One, 'nonce'> : never) : never;

/** The nonce makes each press a new intent, even if it asks for the same as the last one. */
const openBook = (navigation: AppNavigation, intent: Intent) =>
  openRoute(navigation, 'TeacherAssessments', { intent: { ...intent, nonce: Date.now() } });

/** The teacher's home: the current class, today's schedule, tasks and the figures of the sections. */
export function TeacherDailyScreen() {
  const navigation = useAppNavigation();
  const { user } = useAuth();
  const overview = useTeacherOverview();
  const atRisk = useAtRiskStudents();
  const trends = useSectionGradeTrends();
  // Has to stay above the early return, like the other hooks: React needs the same hooks in the
  // same order at each render.
  const now = useHomeTime([overview, atRisk, trends]);
  // Without an overview the whole screen, hero included, gives way to the loading or failure view.
  if (!overview.data) return <Loaded query={overview} failureTitle="تعذّر تحميل لوحة اليوم" />;

  const time = hhmmOf(now);
  // Trimming comes first, because a leading space would otherwise make the first part empty: "
  // Sara Ali" gives "Sara". A missing user gives undefined and a blank name an empty string; in
  // both cases the subtitle shows the date alone.
  const firstName = user?.fullName.trim().split(/\s+/)[0];
  const today = formatDateLevant(now, { weekday: true });
  const toBook = (intent: Intent) => openBook(navigation, intent);
  // Shared by the running class and the schedule. The book receives the full label, grade
  // included, as the section's name.
  const assess = ({ sectionId, gradeName, sectionName }: TeacherClass) =>
    toBook({ type: 'new', section: { sectionId, sectionName: sectionLabel(gradeName, sectionName) } });
  // The assessments below come with a section's id and name, so the grade is looked up in the
  // trends. Until those are loaded, or if the section isn't among them, the result is undefined
  // and the labels are built without a grade.
  const ownSection = (id: string) => trends.data?.sections.find(({ sectionId }) => sectionId === id);
  // Stays undefined where the navigator has no calendar route, so `UpcomingEvents` gets no handler
  // that would lead nowhere.
  const toCalendar = canOpen(navigation, 'Calendar') ? () => openRoute(navigation, 'Calendar') : undefined;

  // A pull to refresh refetches all three readings, and its promise resolves only when the slowest
  // is done.
  return (
    <View style={styles.page}>
      <HomeHero title="حصصي" subtitle={firstName ? `أ. ${firstName} · ${today}` : today} info={help} />
      <Screen onRefresh={() => Promise.all([overview.refetch(), atRisk.refetch(), trends.refetch()])}>
        <Loaded query={overview}>
          {({ today: { classes, serverTime }, kpis, upcomingEvents }) => {
            // Relies on the flag in the data, not on `time`. If several classes carry it, the
            // first one is shown. The result also decides between the two cards, so exactly one of
            // them appears.
            const running = classes.find(({ isNow }) => isNow);
            return (
              <>
                {running ? (
                  <RunningClass running={running} now={time} onAssess={() => assess(running)} />
                ) : (
                  <NextClassCard classes={classes} nowHHMM={time} serverTime={serverTime} />
                )}
                <DaySchedule
                  classes={classes}
                  now={time}
                  onAssess={assess}
                  onAll={() => openRoute(navigation, 'Timetable')}
                />
                <TodoAssessments
                  effectiveTeacherId={user?.id}
                  nameOf={({ id, name }) => shortSectionLabel(ownSection(id)?.gradeName, name)}
                  onAll={() => toBook({ type: 'list' })}
                  onOpen={({ id, title, date, maxScore, section, assessmentType, gradedCount }) =>
                    toBook({
                      type: 'open',
                      open: {
                        sectionId: section.id,
                        sectionName: sectionLabel(ownSection(section.id)?.gradeName, section.name),
                        assessmentId: id,
                        title,
                        date,
                        maxScore,
                        typeName: assessmentType.name,
                        gradedCount,
                      },
                    })
                  }
                />
                <UpcomingEvents events={upcomingEvents} onAll={toCalendar} />
                <TeacherFigures kpis={kpis} classes={classes} now={time} />
              </>
            );
          }}
        </Loaded>
        <SectionFigures atRisk={atRisk} trends={trends} />
      </Screen>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
