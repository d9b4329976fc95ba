/*
 * Serves the academic years: the list, the active year, the record writes, and the two switches
 * that activate or archive a year. Activity and archiving can't be set through the record writes,
 * which only carry the stored flags over. Answers about years pass through academicYear, which
 * fixes the fields an app sees.
 */
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import type { AcademicYear } from '../../features/academic/records';
import { audit } from '../audit';
import { type ById, requireRole, requireStaff } from '../caller';
import type { Institute, YearRecord } from '../data/records';
import { pageOf, pageQuery } from '../paging';
import { parse } from '../parse';
import { addRecordWrites } from '../recordWrites';
import { conflict } from '../refusal';
import { activateYear, activeYearOf, archiveYear } from '../years';

/**
 * ISO dates sort as text, so a plain string comparison orders them: 2026-09-01 comes before
 * 2027-06-30. Equal dates are refused.
 */
const yearBody = z
  .object({
    name: z.string().trim().min(1, 'اسم السنة مطلوب'),
    startDate: z.iso.date('تاريخ البداية غير صالح'),
    endDate: z.iso.date('تاريخ النهاية غير صالح'),
  })
  .refine(({ startDate, endDate }) => startDate < endDate, 'يجب أن يكون تاريخ النهاية بعد تاريخ البداية');

const MODULE = 'السنوات الدراسية';

export function academicYearRoutes(app: FastifyInstance): void {
  app.get('/academic-years', async (request) => {
    const { institute } = requireStaff(request);
    return pageOf(institute.years.all().map(academicYear), parse(pageQuery, request.query));
  });

  app.get('/academic-years/active', async (request, reply) => {
    const active = activeYearOf(requireStaff(request).institute);
    // Serialized by hand so that having no active year yields the JSON text null. The type must be
    // set because a plain string would not go out as JSON.
    return reply.type('application/json').send(JSON.stringify(active ? academicYear(active) : null));
  });

  addRecordWrites(app, {
    path: '/academic-years',
    module: MODULE,
    collection: ({ years }) => years,
    fields: (institute, body, before) => {
      const fields = parse(yearBody, body);
      // The year being edited may keep its own name. On creation before is undefined, so any year
      // with that name is a conflict.
      if (institute.years.all().some(({ id, name }) => name === fields.name && id !== before?.id))
        throw conflict('توجد سنة دراسية بهذا الاسم');
      // Both flags come from the stored record, never from the body. A new year starts with both
      // false.
      return { ...fields, isActive: before?.isActive ?? false, isArchived: before?.isArchived ?? false };
    },
    shown: (_institute, year) => academicYear(year),
    beforeRemoval: ({ sections, students }, year) => {
      if (year.isActive) throw conflict('لا يمكن حذف السنة النشطة');
      // Sections and students refer to their year by id, and removing it would leave those
      // references pointing at nothing.
      if ([...sections.all(), ...students.all()].some(({ academicYearId }) => academicYearId === year.id))
        throw conflict('لا يمكن حذف سنة تحمل شعباً أو طلاباً');
    },
  });

  // The type of activateYear stands for both functions, so archiveYear must keep the same
  // parameters and a matching result.
  const addSwitch = (step: string, action: string, switchYear: typeof activateYear) =>
    app.patch<ById>(`/academic-years/:id/${step}`, async (request) => {
      const caller = requireRole(request, 'ADMIN', 'SECRETARY');
      const report = switchYear(caller.institute, request.params.id);
      audit(caller, MODULE, action, { after: nameOf(caller.institute, request.params.id), details: report });
      return report;
    });
  addSwitch('activate', 'تفعيل', activateYear);
  addSwitch('archive', 'أرشفة', archiveYear);
}

/**
 * Leaves out isArchived, which the app is not sent.
 */
const academicYear = ({ id, name, startDate, endDate, isActive }: YearRecord): AcademicYear => ({
  id,
  name,
  startDate,
  endDate,
  isActive,
});

const nameOf = ({ years }: Institute, id: string) => ({ name: years.get(id).name });
