/*
 * Hands a payment's receipt PDF to sharePdf, named and titled after its receipt number.
 */
import { sharePdf } from '../../core/files';
import { path } from '../../core/http/path';

export const openPaymentReceipt = (paymentId: string, receiptNumber: string) =>
  sharePdf({
    path: path`/finance/payments/${paymentId}/receipt.pdf`,
    name: `${receiptNumber}.pdf`,
    title: `إيصال ${receiptNumber}`,
  });
