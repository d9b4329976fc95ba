/*
 * Shows what lies behind one section's figure in the ranking. The route params carry the section,
 * the metric and the filters that were in force, and the metric picks between a list of
 * assessments and a list of subjects. Each list runs its own query and shares the same frame: a
 * head with the section's name and size, then a board of ruled lines. Percentages are drawn as
 * they arrive; nothing is calculated here.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDateLevant } from '../../core/dates';
import { ltr } from '../../core/text/arabic';
import { sectionLabel } from '../../features/academic/rules';
import { useAdminSectionAssessments, useAdminSectionSubjects } from '../../features/reports/queries';
import type { AdminSectionAssessments, AdminSectionSubjects, FigurePeriod } from '../../features/reports/records';
import { BoardSection, EmptyNote, Icon, Tag, Text, theme } from '../../ui';
import { ChalkRule } from '../../ui/chalk';
import { Loaded } from '../../ui/lists';
import { Screen } from '../../ui/student';
import type { SectionDetailParams } from './RankedSections';
import { SectionMeter } from './SectionMeter';

/**
 * Typed as a Record over FigurePeriod, so a period added to that type fails to compile until it
 * has a label here.
 */
const PERIOD_LABELS: Record<FigurePeriod, string> = {
  today: 'اليوم',
  week: 'هذا الأسبوع',
  month: 'هذا الشهر',
  all: 'كل الفترة',
};

/** One metric of a section, broken down by subject or assessment. */
export function AdminSectionDetailScreen() {
  // RankedSections builds its params with this same type, so both ends of the navigation change
  // together.
  const { params } = useRoute<RouteProp<{ AdminSectionDetail: SectionDetailParams }>>();
  // Both 'attendance' and 'achievement' lead to Subjects. The split into two components lets each
  // call just the query it needs without breaking React's rule against conditional hooks.
  return params.metric === 'grades' ? <Assessments {...params} /> : <Subjects {...params} />;
}

/**
 * Lists the section's assessments, narrowed to one type when the params carry an assessmentTypeId.
 * The type's name is used only for the board title, which falls back to a general one when the
 * name is null or missing.
 */
function Assessments(section: SectionDetailParams) {
  // The period is optional in the params. Subjects and Head repeat the same 'all' default, and the
  // three must agree, or the tag in the head would name another period than the one queried.
  const { sectionId, assessmentTypeId, period = 'all', typeName } = section;
  const query = useAdminSectionAssessments(sectionId, { period, assessmentTypeId });
  return (
    <Screen onRefresh={query.refetch}>
      <Loaded query={query} failureTitle="تعذّر تحميل التفاصيل">
        {({ rosterCount, assessments }) => (
          <>
            <Head section={section} count={rosterCount} />
            <BoardSection title={typeName ? `تقييمات ${typeName}` : 'تقييمات الشعبة'} icon="clipboard" flush>
              {assessments.length ? (
                <Lines records={assessments} draw={(assessment) => <AssessmentLine {...assessment} />} />
              ) : (
                <EmptyNote icon="clipboard" text="لا تقييمات لهذه الشعبة من هذا النوع بعد." />
              )}
            </BoardSection>
          </>
        )}
      </Loaded>
    </Screen>
  );
}

/**
 * Lists the section's subjects for the two metrics that are not 'grades'. Both use the same query
 * and differ only in the title, the icon, the line component and the weighting caption under the
 * achievement list.
 */
function Subjects(section: SectionDetailParams) {
  const { sectionId, metric, period = 'all' } = section;
  const query = useAdminSectionSubjects(sectionId, { period });
  const isAttendance = metric === 'attendance';
  // Holds a component, not an element; the capital letter is needed for JSX to treat it as one and
  // not as a built-in tag. Subject records carry a subjectId, so they are given an id below, which
  // Lines requires.
  const Line = isAttendance ? AttendanceLine : AchievementLine;
  return (
    <Screen onRefresh={query.refetch}>
      <Loaded query={query} failureTitle="تعذّر تحميل التفاصيل">
        {({ studentCount, subjects }) => (
          <>
            <Head section={section} count={studentCount} />
            <BoardSection
              title={isAttendance ? 'الحضور حسب المادة' : 'التحصيل حسب المادة'}
              icon={isAttendance ? 'check' : 'chart'}
              flush
            >
              {subjects.length ? (
                <Lines
                  records={subjects.map((subject) => ({ id: subject.subjectId, ...subject }))}
                  draw={(subject) => <Line {...subject} />}
                />
              ) : (
                <EmptyNote icon="book" text="لا مواد مُسندة لهذه الشعبة بعد." />
              )}
            </BoardSection>
            {!isAttendance && (
              <Text style={[styles.formula, { color: theme().ink3 }]}>
                {`التحصيل = الدرجات ×${ltr('70%')} + الحضور ×${ltr('30%')}`}
              </Text>
            )}
          </>
        )}
      </Loaded>
    </Screen>
  );
}

/**
 * Names the section, the period and the number of students. A null or missing count is shown as 0.
 */
function Head({ section, count }: { section: SectionDetailParams; count?: number | null }) {
  const { gradeName, sectionName, period = 'all' } = section;
  const { ink2 } = theme();
  return (
    <BoardSection
      title={sectionLabel(gradeName, sectionName)}
      icon="grid"
      trailing={<Tag label={PERIOD_LABELS[period]} tone="sec" />}
    >
      <View style={styles.row}>
        <Icon name="users" size={17} color={ink2} />
        <Text style={{ color: ink2 }}>{`${count ?? 0} طالباً بالشعبة`}</Text>
      </View>
    </BoardSection>
  );
}

interface LinesProps<One> {
  records: One[];
  draw: (record: One) => ReactNode;
}

/**
 * Puts a faint rule before each record except the first, so three records get two rules and a
 * single record none. The id serves as the React key and so has to be unique within the list.
 */
const Lines = <One extends { id: string }>({ records, draw }: LinesProps<One>) =>
  records.map((record, index) => (
    <Fragment key={record.id}>
      {index > 0 && <ChalkRule color={theme().ink} opacity={0.12} />}
      <View style={styles.line}>{draw(record)}</View>
    </Fragment>
  ));

/**
 * Taken from the query's record type, so the line components follow any change to it.
 */
type SubjectFigures = AdminSectionSubjects['subjects'][number];

/**
 * The double negation turns an empty or missing teacher name into false, which React skips. A bare
 * empty string would otherwise be left as a child of View, where React Native expects text to sit
 * inside a Text.
 */
const SubjectName = ({ subjectName, teacherName }: SubjectFigures) => (
  <View>
    <Text style={[styles.title, { color: theme().ink }]}>{subjectName}</Text>
    {!!teacherName && <Text style={[styles.faint, { color: theme().ink3 }]}>{`أ. ${teacherName}`}</Text>}
  </View>
);

/**
 * The loose comparison with null matches both null and undefined, so the note appears only when
 * there is no figure. An attendance of 0 is a real result and shows the meter without the note.
 */
function AttendanceLine(subject: SubjectFigures) {
  const { ink3 } = theme();
  return (
    <>
      <SubjectName {...subject} />
      <SectionMeter label="الحضور" value={subject.attendancePercent} />
      {subject.attendancePercent == null && (
        <View style={styles.row}>
          <Icon name="info" size={14} color={ink3} />
          <Text style={[styles.faint, { color: ink3 }]}>لا سجلّات حضور مرتبطة بحصص هذه المادة.</Text>
        </View>
      )}
    </>
  );
}

/**
 * Draws the combined figure first and its two parts side by side beneath. By the caption that
 * Subjects shows, grades of 80 and attendance of 90 would combine to 56 + 27 = 83, but the
 * combined value is read from the record, not worked out from the parts.
 */
function AchievementLine(subject: SubjectFigures) {
  const { secondary, accent } = theme();
  return (
    <>
      <SubjectName {...subject} />
      <SectionMeter label="التحصيل" value={subject.achievementPercent} />
      <View style={styles.pair}>
        <SectionMeter label="الدرجات" value={subject.gradesPercent} color={secondary} />
        <SectionMeter label="الحضور" value={subject.attendancePercent} color={accent} />
      </View>
    </>
  );
}

/**
 * Shows one assessment with its average and how many of the roster have been graded, so 18 graded
 * out of 25 reads 18/25. The roster count comes from the assessment itself, not from the section's
 * count in the head.
 */
function AssessmentLine(assessment: AdminSectionAssessments['assessments'][number]) {
  const { title, subjectName, teacherName, date, gradedCount, rosterCount, maxScore, avgPercent } = assessment;
  const { ink, ink3 } = theme();
  // A missing subject or teacher is falsy and gets filtered out before joining, so no stray
  // separator is left. Without a teacher the line is just the subject, a dot and the date.
  const detail = [subjectName, teacherName && `أ. ${teacherName}`, formatDateLevant(date)].filter(Boolean).join(' · ');
  return (
    <>
      <View style={styles.row}>
        <View style={styles.main}>
          <Text style={[styles.title, { color: ink }]}>{title}</Text>
          <Text style={[styles.faint, { color: ink3 }]}>{detail}</Text>
        </View>
        <Tag numeric label={ltr(`${gradedCount}/${rosterCount}`)} />
      </View>
      <SectionMeter label={`المتوسط · من ${maxScore}`} value={avgPercent} />
    </>
  );
}

/**
 * The main style takes the free width of a row, which pushes the count tag to the far end.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  main: { flex: 1, gap: 2 },
  line: { gap: 8, paddingHorizontal: 16, paddingVertical: 12 },
  pair: { flexDirection: 'row', gap: 16 },
  title: { fontSize: 14.5, fontWeight: '700' },
  faint: { fontSize: 11.5 },
  formula: { fontSize: 12, textAlign: 'center' },
});
