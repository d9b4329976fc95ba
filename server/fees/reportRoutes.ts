/*
 * Serves the collections report for a date range, the monthly figures for a year, and a PDF that
 * combines both, to treasurers.
 */
import { z } from 'zod';
import { MIME_TYPES } from '../../core/files/records';
import type { Api } from '../api';
import { treasurers } from '../cashBox/amounts';
import { rangeQuery } from '../cashBox/routes';
import { collectionsReport, monthlyCollections } from './collections';

/**
 * Query values arrive as text, so the year is converted before its range is checked; it may be
 * left out.
 */
const yearQuery = z.object({ year: z.coerce.number().int().min(2000).max(2100).optional() });

/** The institute's finances at a glance. */
export function reportRoutes(api: Api): void {
  api.get('/finance/reports/collections', { for: treasurers, query: rangeQuery }, ({ institute }, { query }) =>
    collectionsReport(institute, query),
  );

  api.get('/finance/reports/collections/monthly', { for: treasurers, query: yearQuery }, ({ institute }, { query }) =>
    monthlyCollections(institute, query.year),
  );

  api.get(
    '/finance/reports/collections/pdf',
    { for: treasurers, query: rangeQuery },
    async ({ institute }, { query, reply }) => {
      // Loaded on request, so the PDF code is not needed to start the server.
      const { financeReport } = await import('../documents/financeReport');
      reply.type(MIME_TYPES.pdf);
      // The range limits only the first report; the monthly figures are asked for without a year.
      return financeReport(institute, query, collectionsReport(institute, query), monthlyCollections(institute));
    },
  );
}
