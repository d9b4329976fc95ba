/*
 * Lists the kinds of assessment as cards, each with its badge, hint and either its default maximum
 * or a tag for ratings. `kinds` is used twice: its data gives the rows, and the whole reading goes
 * to the list as its query, along with the waiting line and the empty note. Until data arrives the
 * rows are an empty array.
 */
import { StyleSheet } from 'react-native';

import { EmptyNote, font, Glass, LoadingLine, Row, Tag, Text, theme } from '../../../ui';
import { LongList, type Reading } from '../../../ui/lists';
import type { AssessmentKind } from '../kinds';
import { KindBadge } from './KindBadge';

interface Props {
  sectionName: string;
  /** The kinds that the user may enter marks for. */
  kinds: Reading<AssessmentKind[]>;
  /**
   * Gets the kind's `kind` field, which also serves as the row's key, and not its displayed name.
   */
  onPick: (kindId: string) => void;
}

export function PickKindStep({ sectionName, kinds, onPick }: Props) {
  const { ink, ink2 } = theme();
  return (
    <LongList
      data={kinds.data ?? []}
      keyOf={({ kind }) => kind}
      query={kinds}
      waiting={<LoadingLine />}
      gap={8}
      empty={<EmptyNote icon="clipboard" text="لا توجد أنواع تقييم متاحة لك — راجع إدارة المعهد." />}
      renderItem={(kind) => (
        <Glass
          onPress={() => onPick(kind.kind)}
          accessibilityLabel={kind.name}
          accessibilityHint={kind.hint}
          testID={`pick-kind-${kind.kind}`}
        >
          <Row
            leading={<KindBadge kind={kind} />}
            title={kind.name}
            subtitle={kind.hint}
            trailing={<Tag numeric label={kind.rating ? 'تقدير' : `من ${kind.defaultMaxScore}`} />}
            chevron
          />
        </Glass>
      )}
      header={
        <>
          <Text style={[styles.question, font(700), { color: ink }]}>ما نوع التقييم؟</Text>
          <Text style={{ color: ink2 }}>{`شعبة ${sectionName}`}</Text>
        </>
      }
    />
  );
}

const styles = StyleSheet.create({ question: { fontSize: 18 } });
