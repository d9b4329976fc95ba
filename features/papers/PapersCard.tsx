/*
 * Lists the published answer keys of one student and opens a paper's file when its row is pressed.
 * The query supplies the rows, and the row actions track by paper id which one is busy and hold
 * one failure text for the whole card. Each row gets only its own busy flag and a callback, and
 * decides by itself whether to show that its paper was replaced.
 */
import { StyleSheet, View } from 'react-native';

import { formatDayMonth } from '../../core/dates';
import { FailureLine, font, Icon, Row, Text, theme } from '../../ui';
import { Surface } from '../../ui/student';
import { openPaperFile } from './opening';
import { useStudentPapers } from './queries';
import type { PublishedPaper } from './records';
import { useRowActions } from './useRowActions';

/** The answer keys that a student can open. Renders nothing if there are none. */
export function PapersCard({ studentId }: { studentId: string }) {
  const query = useStudentPapers(studentId);
  // The default covers both loading and a failed first request, when there is no data. In either
  // case the card stays hidden, just as it does for a student without papers.
  const { data: papers = [] } = query;
  const { isBusy, failure, run } = useRowActions();
  const { ink, ink2 } = theme();
  if (papers.length === 0) return null;
  return (
    <View testID="papers-card">
      <Surface style={styles.card}>
        <View style={styles.head}>
          <Icon name="layers" color={ink} />
          <Text role="heading" style={[styles.title, font(700), { color: ink }]}>
            سلالم التصحيح
          </Text>
        </View>
        <Text style={[styles.hint, { color: ink2 }]}>ورقة كل تقييم مع حلّها الصحيح.</Text>
        <FailureLine text={failure} />
        {papers.map((paper) => (
          <PaperRow
            key={paper.paperId}
            paper={paper}
            opening={isBusy(paper.paperId)}
            onOpen={() => void run(paper.paperId, () => openPaperFile(paper.paperId, paper.title))}
          />
        ))}
      </Surface>
    </View>
  );
}

interface RowProps {
  paper: PublishedPaper;
  opening: boolean;
  onOpen: () => void;
}

function PaperRow({ paper, opening, onOpen }: RowProps) {
  const { title, subjectName, typeName, date, publishedAt, updatedAt } = paper;
  const { ink2, danger } = theme();
  // A paper counts as replaced when it changed after its publication: published on 1 October and
  // updated on 3 October, it shows the update line with the later date. Equal times don't count,
  // nor does a missing publication time. The strings are parsed so that moments are compared
  // rather than text, and an unreadable date compares as false.
  const isReplaced = !!publishedAt && Date.parse(updatedAt) > Date.parse(publishedAt);
  return (
    <Row
      title={title}
      subtitle={[subjectName, typeName, formatDayMonth(date)].join(' · ')}
      extra={
        isReplaced && (
          <Text style={[styles.update, { color: danger }]}>{`آخر تحديث: ${formatDayMonth(updatedAt)}`}</Text>
        )
      }
      trailing={<Icon name={opening ? 'hourglass' : 'download'} size={18} color={ink2} />}
      chevron={false}
      onPress={onOpen}
      style={styles.row}
      testID={`published-paper-${paper.paperId}`}
    />
  );
}

const styles = StyleSheet.create({
  card: { gap: 6 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { fontSize: 16 },
  hint: { fontSize: 13 },
  update: { fontSize: 11.5 },
  row: { marginHorizontal: -14 },
});
