import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { formatDate } from '../../../core/dates';
import { Glass, Row, Text, theme, Well } from '../../../ui';
import type { StudentDocument } from '../records';

interface Props {
  document: StudentDocument;
  /** Disables the card while an action on the document is running. */
  busy: boolean;
  /** Shown under the title. */
  about: ReactNode;
  /** Shown beside the upload date. */
  detail: string;
  onOpen: () => void;
  /** A second button. Without one the card shows a chevron. */
  action?: ReactNode;
}

export function DocumentCard({ document, busy, about, detail, onOpen, action }: Props) {
  const day = formatDate(document.createdAt);
  return (
    <Glass style={styles.card}>
      <Row
        testID={`document-${document.id}`}
        leading={<Well icon={busy ? 'hourglass' : 'file'} />}
        title={document.title}
        subtitle={about}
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
