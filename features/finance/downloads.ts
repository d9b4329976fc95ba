/*
 * Names the finance reports and receipts to be fetched and passes them to the shared file helpers,
 * which do the actual work. Each export supplies a server path, a file name and an Arabic title;
 * those that take a date range put it into both the query and the name, so that the file still
 * tells its period once it has left the app. Failures of these calls are put into words by
 * fileFailureText.
 */
import { CannotShareFile, downloadAndShare, queryString, sharePdf } from '../../core/files';
import { getErrorMessage } from '../../core/http/errors';
import { path } from '../../core/http/path';
import type { DateRange } from './cashRecords';

const ARREARS = 'تقرير الذمم المتأخرة';

export const openPaymentReceipt = (paymentId: string, receiptNumber: string) =>
  sharePdf({
    path: path`/finance/payments/${paymentId}/receipt.pdf`,
    name: `${receiptNumber}.pdf`,
    title: `إيصال ${receiptNumber}`,
  });

export const exportArrearsPdf = () =>
  sharePdf({ path: '/finance/reports/arrears/pdf', name: 'arrears-report.pdf', title: ARREARS });

export const exportArrearsExcel = () =>
  downloadAndShare({
    path: '/finance/reports/arrears/export',
    name: 'arrears-report.xlsx',
    type: 'xlsx',
    title: ARREARS,
  });

export const exportFinanceReportPdf = (range: DateRange) =>
  sharePdf({
    path: `/finance/reports/collections/pdf${queryString(range)}`,
    name: `finance-report${rangeSuffix(range)}.pdf`,
    title: 'التقرير المالي',
  });

export const exportCashStatementPdf = (range: DateRange) =>
  sharePdf({
    path: `/finance/cash-entries/statement.pdf${queryString(range)}`,
    name: `cash-statement${rangeSuffix(range)}.pdf`,
    title: 'كشف الصندوق',
  });

/**
 * An open end gets a word in its place: only from '2026-03-01' gives "-2026-03-01_today", only to
 * '2026-03-11' gives "-start_2026-03-11", and neither gives "-all".
 */
const rangeSuffix = ({ from, to }: DateRange) => (from || to ? `-${from || 'start'}_${to || 'today'}` : '-all');

/** Only a phone without an app for the file has a text of its own. */
export const fileFailureText = (failure: unknown) =>
  failure instanceof CannotShareFile ? failure.message : getErrorMessage(failure);
