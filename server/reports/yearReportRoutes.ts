/*
 * Lets office callers list, read, preview, generate and print year reports. Reading and printing
 * use the saved record, so later changes to marks or attendance don't show there until someone
 * generates again. The preview computes current figures and stores nothing.
 */
import type { YearReport, YearReportSummary } from '../../features/reports/records';
import type { Api } from '../api';
import { audit } from '../audit';
import { office } from '../caller';
import type { Institute } from '../institute';
import { notFound } from '../refusal';
import type { YearReportRecord } from './records';
import { saveYearReport, yearReportOf } from './yearReport';

/** At most one saved report a year. */
export function yearReportRoutes(api: Api): void {
  api.get('/reports/academic-years', { for: office }, ({ institute }): YearReportSummary[] =>
    institute.yearReports.all().map(({ academicYearId, generatedAt }) => ({ academicYearId, generatedAt })),
  );

  api.get('/reports/academic-years/:id', { for: office }, ({ institute }, { id }) => {
    const saved = savedReport(institute, id);
    // A year without a saved report is a normal answer here, null, while the PDF route refuses it
    // as not found.
    return saved ? shown(saved) : null;
  });

  api.get('/reports/academic-years/preview/:id', { for: office }, ({ institute }, { id }) =>
    yearReportOf(institute, id),
  );

  api.post('/reports/academic-years/:id/generate', { for: office }, (caller, { id, reply }) => {
    const { institute } = caller;
    const report = saveYearReport(institute, id);
    // Logged after saving, so a failed generation leaves no entry.
    audit(caller, 'تقارير نهاية السنة', 'توليد', { after: { name: report.data.year.name } });
    reply.code(201);
    return shown(report);
  });

  api.get('/reports/academic-years/:id/pdf', { for: office }, async ({ institute }, { id, reply }) => {
    const saved = savedReport(institute, id);
    if (!saved) throw notFound('لا يوجد تقرير محفوظ لهذه السنة');
    // Loaded on demand, so the PDF code costs nothing until someone prints.
    const { yearReportPdf } = await import('../documents/yearReport');
    reply.type('application/pdf');
    return yearReportPdf(institute, shown(saved));
  });
}

function savedReport({ years, yearReports }: Institute, yearId: string): YearReportRecord | undefined {
  return yearReports.where('academicYearId', years.get(yearId).id)[0];
}

/**
 * Drops what only the stored record needs, such as academicYearId.
 */
const shown = ({ generatedAt, data }: YearReportRecord): YearReport => ({ generatedAt, data });
