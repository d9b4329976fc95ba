/*
 * Lists subjects in pages for staff and sets up their writes through addRecordWrites. The
 * callbacks refuse a code that another subject has, and the removal of a subject that is still
 * taught.
 */
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { requireStaff } from '../caller';
import { pageOf, pageQuery } from '../paging';
import { parse } from '../parse';
import { addRecordWrites } from '../recordWrites';
import { conflict } from '../refusal';

const subjectBody = z.object({
  name: z.string().trim().min(1, 'اسم المادة مطلوب'),
  code: z.string().trim().toUpperCase().min(1, 'رمز المادة مطلوب'),
  color: z
    .string()
    .regex(/^#[\da-f]{6}$/i, 'لون المادة غير صالح')
    .optional(),
  requiresTeacher: z.boolean(),
});

export function subjectRoutes(app: FastifyInstance): void {
  app.get('/subjects', async (request) => {
    const { institute } = requireStaff(request);
    return pageOf(institute.subjects.all(), parse(pageQuery, request.query));
  });

  addRecordWrites(app, {
    path: '/subjects',
    module: 'المواد',
    collection: ({ subjects }) => subjects,
    fields: ({ subjects }, body, before) => {
      // Named apart, a colour that was left out is cleared.
      const { color, ...fields } = parse(subjectBody, body);
      // The parsed code is already trimmed and in capitals, so " math" collides with a stored
      // "MATH". When a subject is edited, its own record is skipped; for a new one `before` is
      // undefined and all subjects are compared.
      if (subjects.all().some(({ id, code }) => code === fields.code && id !== before?.id))
        throw conflict('رمز المادة مستخدم في مادة أخرى');
      return { ...fields, color };
    },
    shown: (_institute, subject) => subject,
    beforeRemoval: ({ assignments, lessons }, { id }) => {
      if ([...assignments.all(), ...lessons.all()].some(({ subjectId }) => subjectId === id))
        throw conflict('لا يمكن حذف مادة لها إسنادات أو حصص');
    },
  });
}
