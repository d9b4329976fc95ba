import { useState } from 'react';

import { formatMoney } from '../../../core/money';
import { Button, Text, theme, typography } from '../../../ui';
import { ReversalDialog } from '../../../ui/money';
import { useReverseCashEntry } from '../queries';
import type { CashEntry } from '../records';
import { DIRECTION_META } from '../words';

/** The button and dialog that reverse an entry. A reversed entry stays in the list but is left out of all totals. */
export function EntryReversal({ entry, isOffered }: { entry: CashEntry; isOffered: boolean }) {
  const [isOpen, setOpen] = useState(false);
  const { mutateAsync } = useReverseCashEntry();
  return (
    <>
      {isOffered && (
        <>
          <Button label="إبطال هذا القيد" variant="danger" onPress={() => setOpen(true)} testID="entry-reverse-open" />
          <Text style={[typography.caption, { color: theme().ink2 }]}>
            لا يُحذف القيد — يبقى في الصندوق بحالة «ملغى» مع سببه ومن أبطله، ويخرج من رصيده ومجاميعه وتقرير المالية.
          </Text>
        </>
      )}
      <ReversalDialog
        // The dialog also closes when the answer was lost but the refetched entry turns out to be reversed.
        visible={isOpen && isOffered}
        title="إبطال القيد"
        text={`سيخرج ${formatMoney(entry.amount)} من ${DIRECTION_META[entry.direction].label} الصندوق في كل التقارير — الصندوق وتقرير المالية معاً. السبب إجباري ويبقى في السجل للأبد.`}
        placeholder="سبب الإبطال — مثال: سُجِّل المبلغ مرّتين"
        confirmLabel="تأكيد الإبطال"
        busyLabel="...جارٍ الإبطال"
        reverse={(reason) => mutateAsync({ id: entry.id, reason })}
        onClose={() => setOpen(false)}
        testID="entry-reverse"
      />
    </>
  );
}
