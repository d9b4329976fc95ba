/*
 * Lists overdue instalments by student and exports the arrears report as PDF or Excel. The fetched
 * rows feed the summary directly and are grouped for the cards, each of which leads to that
 * student's finance screen. The exports call their own download functions and don't use the rows
 * on screen.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useMemo, useState } from 'react';

import { fileFailureText } from '../../../core/files';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { BottomBar, Button, EmptyState, Screen } from '../../../ui';
import { ButtonRow } from '../../../ui/board';
import { LongList } from '../../../ui/lists';
import { systemAlert } from '../../../ui/overlays';
import { exportArrearsExcel, exportArrearsPdf } from '../../cashBox/downloads';
import { groupByStudent } from '../arrears';
import { ArrearsCard } from '../parts/arrears/ArrearsCard';
import { ArrearsSummary } from '../parts/arrears/ArrearsSummary';
import { useArrears } from '../queries';
import type { FeeRoutes } from '../routes';

/**
 * The keys also type the chosen format and end up in the buttons' test ids, so a new format starts
 * here.
 */
const EXPORTS = { pdf: exportArrearsPdf, excel: exportArrearsExcel };

/** All overdue instalments, grouped by student. */
export function ArrearsScreen({ navigation }: NativeStackScreenProps<FeeRoutes, 'Arrears'>) {
  const arrears = useArrears();
  const rows = arrears.data;
  // The fallback array is created inside the memo. As a dependency it would be new on each render
  // and force regrouping while no data is loaded.
  const groups = useMemo(() => groupByStudent(rows ?? []), [rows]);
  // False while loading as well as for an empty report. When true, rows must be loaded, which is
  // what the non-null assertion on the summary relies on.
  const hasRows = groups.length > 0;

  const [format, setFormat] = useState<keyof typeof EXPORTS>();
  const [exportAs, isExporting] = useOneAtATime(async (chosen: keyof typeof EXPORTS) => {
    setFormat(chosen);
    // The failure is handled here, so a failed download ends in an alert and the unawaited call in
    // onPress isn't left with its rejection.
    await EXPORTS[chosen]().catch((failure: unknown) => systemAlert('تعذّر التصدير', fileFailureText(failure)));
  });
  // One running export disables both buttons, but only the chosen one shows progress. The format
  // stays set after an export ends, so it counts only together with isExporting.
  const button = (own: keyof typeof EXPORTS, label: string) => {
    const isRunning = isExporting && format === own;
    return {
      label: isRunning ? '...جارٍ التحضير' : label,
      loading: isRunning,
      disabled: isExporting,
      onPress: () => void exportAs(own),
      testID: `arrears-export-${own}`,
    };
  };

  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={arrears}
        failureTitle="تعذّر تحميل تقرير الذمم"
        data={groups}
        keyOf={({ studentId }) => studentId}
        gap={10}
        renderItem={(group) => (
          <ArrearsCard
            group={group}
            onPress={() =>
              navigation.navigate('StudentFinance', { studentId: group.studentId, studentName: group.studentName })
            }
          />
        )}
        header={hasRows ? <ArrearsSummary rows={rows!} /> : undefined}
        empty={<EmptyState icon="check" title="لا ذمم متأخّرة" description="كل الأقساط المستحقّة حتى اليوم مسدَّدة." />}
      />
      {hasRows && (
        <BottomBar>
          <ButtonRow>
            <Button {...button('pdf', 'PDF للطباعة')} />
            <Button {...button('excel', 'Excel')} variant="secondary" />
          </ButtonRow>
        </BottomBar>
      )}
    </Screen>
  );
}
