/*
 * Serves the school years of an institute and switches between them. Reading is open to staff and
 * writing to the office. Ordinary edits go through the shared record writes and cannot touch a
 * year's state, which changes only through the activate and archive routes. Those two share one
 * handler that makes the switch, records it in the audit and returns its report.
 */
import { z } from 'zod';
import type { AcademicYear } from '../../features/academic/records';
import type { Api } from '../api';
import { audit } from '../audit';
import { office, staff } from '../caller';
import { pageOf, pageQuery } from '../paging';
import { dateText, nameText } from '../parse';
import { addRecordWrites } from '../recordWrites';
import { answerOnce } from '../idempotentPosts';
import type { YearRecord } from './records';
import { activeYearOf } from './years';
import { activateYear, archiveYear } from './yearSwitch';

/**
 * The dates are compared as text, which works because year, month and day stand in this order.
 * Equal dates are refused.
 */
const yearBody = z
  .object({
    name: nameText('اسم السنة مطلوب'),
    startDate: dateText('تاريخ البداية غير صالح'),
    endDate: dateText('تاريخ النهاية غير صالح'),
  })
  .refine(({ startDate, endDate }) => startDate < endDate, 'يجب أن يكون تاريخ النهاية بعد تاريخ البداية');

const MODULE = 'السنوات الدراسية';

export function academicYearRoutes(api: Api): void {
  api.get('/academic-years', { for: staff, query: pageQuery }, ({ institute }, { query }) =>
    pageOf(institute.years.all(), query, academicYear),
  );

  api.get('/academic-years/active', { for: staff }, ({ institute }) => {
    const active = activeYearOf(institute);
    return active ? academicYear(active) : null;
  });

  addRecordWrites(api, {
    path: '/academic-years',
    for: office,
    module: MODULE,
    collection: ({ years }) => years,
    body: yearBody,
    // The state is never taken from the request: a new year starts neither active nor archived,
    // and an edited one keeps what it had.
    fields: (_institute, body, before) => ({
      ...body,
      isActive: before?.isActive ?? false,
      isArchived: before?.isArchived ?? false,
    }),
    unique: { by: ({ name }) => [name], taken: 'توجد سنة دراسية بهذا الاسم' },
    shown: (_institute, year) => academicYear(year),
    kind: 'year',
  });

  // answerOnce wraps the whole step, so a repeated request gets the first report again. The audit
  // entry follows the switch, so a switch that throws, as for an unknown id, leaves none.
  const addSwitch = (step: string, action: string, switchYear: typeof activateYear) =>
    api.patch(`/academic-years/:id/${step}`, { for: office }, (caller, asked) =>
      answerOnce(asked, null, () => {
        const { id } = asked;
        const report = switchYear(caller.institute, id);
        audit(caller, MODULE, action, { after: { name: caller.institute.years.get(id).name }, details: report });
        return report;
      }),
    );
  addSwitch('activate', 'تفعيل', activateYear);
  addSwitch('archive', 'أرشفة', archiveYear);
}

/**
 * Picks the fields to send, which keeps isArchived on the server.
 */
const academicYear = ({ id, name, startDate, endDate, isActive }: YearRecord): AcademicYear => ({
  id,
  name,
  startDate,
  endDate,
  isActive,
});
