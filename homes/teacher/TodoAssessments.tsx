/*
 * Shows a teacher the first few assessments that still lack marks, with a link to the full list.
 * The assessments come from a query, are narrowed to one teacher, and then go through
 * pendingAssessments, which filters, sorts and cuts them. Loaded receives the query and the
 * waiting text, and the rows are built in its callback.
 */
import { ltr } from '../../core/text/arabic';
import { useAssessments } from '../../features/assessments/queries';
import type { Assessment } from '../../features/assessments/records';
import { BoardSection, EmptyNote, ProgressBar, Row, Tag, Text, theme } from '../../ui';
import { Loaded } from '../../ui/lists';
import { pendingAssessments } from './day';

/**
 * Both the number of rows and the threshold for the link: with 5 pending assessments, 3 are listed
 * and the link ends in "(5)".
 */
const SHOWN = 3;

interface Props {
  /** Only assessments of this teacher; without an id, all of them. */
  effectiveTeacherId?: string;
  /** Includes the grade, because a teacher may have two sections called "أ". */
  nameOf: (section: Assessment['section']) => string;
  onOpen: (assessment: Assessment) => void;
  onAll: () => void;
}

/** Assessments with missing marks. */
export function TodoAssessments({ effectiveTeacherId, nameOf, onOpen, onAll }: Props) {
  const query = useAssessments();
  // Stays undefined until the query has data; the fallback to an empty list below then gives a
  // total of 0.
  const own = query.data?.filter(({ teacherId }) => !effectiveTeacherId || teacherId === effectiveTeacherId);
  const { top, total } = pendingAssessments(own ?? [], SHOWN);
  const { ink3, primary } = theme();
  return (
    <BoardSection
      title="المطلوب منك"
      icon="edit"
      link={total > SHOWN ? `كل التقييمات (${total})` : 'كل التقييمات'}
      onLink={onAll}
      flush
      testID="section-todo"
    >
      <Loaded query={query} waiting={<Text style={{ color: ink3, padding: 14 }}>...جارٍ التحميل</Text>}>
        {() =>
          top.length ? (
            top.map((assessment) => {
              // The division for the progress bar can't be by zero, because pendingAssessments
              // drops empty rosters. With 10 of 20 marks the bar is at 50 and the tag reads 10/20.
              const { id, title, assessmentType, subject, section, gradedCount, rosterCount } = assessment;
              return (
                <Row
                  key={id}
                  title={title}
                  subtitle={[assessmentType.name, subject.name, nameOf(section)].join(' · ')}
                  trailing={
                    <Tag
                      numeric
                      label={ltr(`${gradedCount}/${rosterCount}`)}
                      tone={gradedCount > 0 ? 'warn' : 'neutral'}
                    />
                  }
                  extra={<ProgressBar pct={(gradedCount / rosterCount) * 100} color={primary} />}
                  onPress={() => onOpen(assessment)}
                  testID={`todo-${id}`}
                />
              );
            })
          ) : (
            <EmptyNote icon="check" text="كل علامات تقييماتك مُدخلة." />
          )
        }
      </Loaded>
    </BoardSection>
  );
}
