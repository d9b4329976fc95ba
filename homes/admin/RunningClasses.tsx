/*
 * Shows the classes in progress as timeline rows, each with its start time, end time, subject and
 * a tag.
 */
import { formatTime12, shortTime12 } from '../../core/dates';
import type { AdminOverview } from '../../features/reports/records';
import { BoardSection, Tag, TimelineRow } from '../../ui';

export function RunningClasses({ classes }: { classes: AdminOverview['nowClasses'] }) {
  // Without a running class the section disappears, title included.
  if (!classes.length) return null;
  // Empty names are dropped before joining, so a class without a teacher's name shows just its
  // section, with no stray separator.
  return (
    <BoardSection title="حصص جارية الآن" icon="clock" flush testID="section-now">
      {classes.map(({ id, startTime, endTime, subjectName, sectionName, teacherName }) => (
        <TimelineRow
          key={id}
          time={shortTime12(startTime)}
          sub={`حتى ${formatTime12(endTime)}`}
          title={subjectName}
          detail={[sectionName, teacherName].filter(Boolean).join(' · ')}
          state="now"
          trailing={<Tag label="جارية" tone="pri" />}
        />
      ))}
    </BoardSection>
  );
}
