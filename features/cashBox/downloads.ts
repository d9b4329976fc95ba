/*
 * Exports the finance reports as files to share, with the period in both the request and the file
 * name where a report has one. The arrears reports take no period.
 */
import { downloadAndShare, queryString, sharePdf } from '../../core/files';
import type { CashRange } from '../../core/money';

const ARREARS = 'تقرير الذمم المتأخرة';

export const exportArrearsPdf = () =>
  sharePdf({ path: '/finance/reports/arrears/pdf', name: 'arrears-report.pdf', title: ARREARS });

export const exportArrearsExcel = () =>
  downloadAndShare({
    path: '/finance/reports/arrears/export',
    name: 'arrears-report.xlsx',
    type: 'xlsx',
    title: ARREARS,
  });

export const exportFinanceReportPdf = (range: CashRange) =>
  sharePdf({
    path: `/finance/reports/collections/pdf${queryString(range)}`,
    name: `finance-report${rangeSuffix(range)}.pdf`,
    title: 'التقرير المالي',
  });

export const exportCashStatementPdf = (range: CashRange) =>
  sharePdf({
    path: `/finance/cash-entries/statement.pdf${queryString(range)}`,
    name: `cash-statement${rangeSuffix(range)}.pdf`,
    title: 'كشف الصندوق',
  });

/**
 * An open end is named in words: a range with only from '2026-03-01' gives '-2026-03-01_today',
 * and one without dates gives '-all'. Being a const, it exists only after the module has loaded,
 * which is early enough because the exports call it later.
 */
const rangeSuffix = ({ from, to }: CashRange) => (from || to ? `-${from || 'start'}_${to || 'today'}` : '-all');
