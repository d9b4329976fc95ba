/*
 * Lists the class levels for staff and lets the office edit them through the shared record writes,
 * which refuse a second grade with the same name.
 */
import { z } from 'zod';
import type { Api } from '../api';
import { office, staff } from '../caller';
import { pageOf, pageQuery } from '../paging';
import { nameText } from '../parse';
import { addRecordWrites } from '../recordWrites';

/**
 * The order must be a whole number, but two grades may share one, as only the name is unique.
 */
const gradeBody = z.object({ name: nameText('اسم الصف مطلوب'), order: z.number().int() });

/** Class levels. */
export function gradeRoutes(api: Api): void {
  api.get('/grades', { for: staff, query: pageQuery }, ({ institute }, { query }) =>
    pageOf(institute.grades.all(), query),
  );

  addRecordWrites(api, {
    path: '/grades',
    for: office,
    module: 'الصفوف',
    collection: ({ grades }) => grades,
    body: gradeBody,
    unique: { by: ({ name }) => [name], taken: 'يوجد صف بهذا الاسم' },
    kind: 'grade',
  });
}
