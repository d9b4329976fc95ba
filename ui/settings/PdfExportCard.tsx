/*
 * Lists PDF exports as rows and runs the one that is pressed. The card holds the key of the
 * running export, from which each row gets its state: all are ready while it is null, otherwise
 * one is running and the rest are waiting. A press goes from the row through onStart to the
 * guarded start, which sets the key, awaits run and clears the key again.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../core/http/errors';
import { theme } from '../../core/theme/engine';
import { useOneAtATime } from '../../core/useOneAtATime';
import { DButton, GroupCard, Row, Well } from '../board';
import { Ionicon, type IoniconName } from '../icons';
import { showAppAlert } from '../overlays';

export interface PdfExport {
  /**
   * Has to be unique within the card: it is the React key, tells which row is running and ends the
   * row's testID.
   */
  key: string;
  title: string;
  caption: string;
  icon: IoniconName;
  /** Makes the file and hands it over; it may fail. */
  run: () => Promise<unknown>;
}

interface Props {
  exports: readonly PdfExport[];
  note?: string;
}

export function PdfExportCard({ exports, note = 'تقارير بشعار المعهد وهويّته — للطباعة أو الإرسال' }: Props) {
  const [running, setRunning] = useState<string | null>(null);
  const [start] = useOneAtATime(async ({ key, run }: PdfExport) => {
    setRunning(key);
    try {
      await run();
    } catch (error) {
      // The error stops here, so a failed export goes on to the reset below just as a successful
      // one does.
      showAppAlert('تعذّر تصدير التقرير', getErrorMessage(error));
    }
    // Without this the other rows would stay dimmed and their buttons disabled.
    setRunning(null);
  });

  return (
    <GroupCard>
      <Row leading={<Well icon="printer" />} title="تصدير وطباعة PDF" subtitle={note} />
      {exports.map((item) => (
        <ExportRow
          key={item.key}
          item={item}
          state={running === null ? 'ready' : running === item.key ? 'running' : 'waiting'}
          onStart={() => start(item)}
        />
      ))}
    </GroupCard>
  );
}

interface RowProps {
  item: PdfExport;
  state: 'ready' | 'running' | 'waiting';
  onStart: () => void;
}

/**
 * The row and its button share onStart. While the export runs, a spinner takes the button's place
 * and the subtitle tells of the progress.
 */
function ExportRow({ item, state, onStart }: RowProps) {
  const { accent, accentSoft, primaryText } = theme();
  return (
    // The button is a sibling of the pressable row, because screen readers don't support a button inside a button.
    <View style={[styles.row, state === 'waiting' && styles.waiting]}>
      <Row
        leading={
          <View style={[styles.square, { backgroundColor: accentSoft }]}>
            <Ionicon name={item.icon} size={18} color={accent} />
          </View>
        }
        title={item.title}
        subtitle={state === 'running' ? '...جارٍ تحضير الملف' : item.caption}
        chevron={false}
        onPress={onStart}
        style={styles.main}
        testID={`pdf-export-${item.key}`}
      />
      {state === 'running' ? (
        <ActivityIndicator color={primaryText} aria-hidden />
      ) : (
        <DButton small label="PDF" icon="download" disabled={state === 'waiting'} onPress={onStart} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingEnd: 14 },
  main: { flex: 1, minWidth: 0 },
  square: { width: 38, height: 38, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  waiting: { opacity: 0.45 },
});
