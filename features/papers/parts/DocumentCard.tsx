import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { formatDate } from '../../../core/dates';
import { Glass, Row, Text, theme, Well } from '../../../ui';
import type { StudentDocument } from '../records';

interface Props {
  document: StudentDocument;
  /** Something is being done with it: until it is over, the card takes no press. */
  busy: boolean;
  /** Under the title. */
  about: ReactNode;
  /** Beside the day of the upload. */
  detail: string;
  onOpen: () => void;
  /** A further button; without one the card points onward. */
  action?: ReactNode;
}

/** A document that opens by a press. */
export function DocumentCard({ document, busy, about, detail, onOpen, action }: Props) {
  const day = formatDate(document.createdAt);
  return (
    <Glass style={styles.card}>
      <Row
        testID={`document-${document.id}`}
        leading={<Well icon={busy ? 'hourglass' : 'file'} />}
        title={document.title}
        subtitle={about}
        subtitleLines={3}
        extra={<Text style={[styles.day, { color: theme().ink2 }]}>{`${day} · ${detail}`}</Text>}
        chevron={!action}
        onPress={() => busy || onOpen()}
        controls={action}
      />
    </Glass>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  day: { fontSize: 12 },
});
