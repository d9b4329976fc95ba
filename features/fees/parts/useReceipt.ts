/*
 * Opens a payment's receipt, tracks which one is in progress and reports a failure through a
 * replaceable alert function.
 */
import { useState } from 'react';

import { fileFailureText } from '../../../core/files';
import { showAppAlert } from '../../../ui';
import { openPaymentReceipt } from '../downloads';

/** Opens receipts, and returns the id of the one that is being prepared. */
export function useReceipt(alert: (title: string, message: string) => void = showAppAlert) {
  const [preparedId, setPreparedId] = useState<string>();

  async function open({ id, receiptNumber }: { id: string; receiptNumber: string }) {
    setPreparedId(id);
    try {
      await openPaymentReceipt(id, receiptNumber);
    } catch (failure) {
      alert('تعذّر فتح الإيصال', fileFailureText(failure));
    } finally {
      // Runs after success and failure alike, so a receipt that failed to open doesn't stay marked
      // as being prepared.
      setPreparedId(undefined);
    }
  }

  return { open, preparedId };
}
