/*
 * Lets staff list the grades and adds the routes that write them. Sections and students refer to a
 * grade by id, so one in use can't be removed.
 */
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { requireStaff } from '../caller';
import { pageOf, pageQuery } from '../paging';
import { parse } from '../parse';
import { addRecordWrites } from '../recordWrites';
import { conflict } from '../refusal';

/**
 * The order is any whole number. Nothing here stops two grades from sharing one.
 */
const gradeBody = z.object({ name: z.string().trim().min(1, 'اسم الصف مطلوب'), order: z.number().int() });

/** Class levels. */
export function gradeRoutes(app: FastifyInstance): void {
  app.get('/grades', async (request) => {
    const { institute } = requireStaff(request);
    return pageOf(institute.grades.all(), parse(pageQuery, request.query));
  });

  addRecordWrites(app, {
    path: '/grades',
    module: 'الصفوف',
    collection: ({ grades }) => grades,
    fields: (_institute, body) => parse(gradeBody, body),
    shown: (_institute, grade) => grade,
    beforeRemoval: ({ sections, students }, { id }) => {
      // Students are checked as well as sections, because a student carries a gradeId of their
      // own.
      if ([...sections.all(), ...students.all()].some(({ gradeId }) => gradeId === id))
        throw conflict('لا يمكن حذف صف له شعب أو طلاب');
    },
  });
}
