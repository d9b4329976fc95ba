/*
 * Lists the subjects for everyone who is signed in and lets the office edit them through the
 * shared record writes, which keep the codes unique.
 */
import { z } from 'zod';
import type { Api } from '../api';
import { everyone, office } from '../caller';
import { pageOf, pageQuery } from '../paging';
import { nameText } from '../parse';
import { addRecordWrites } from '../recordWrites';

/**
 * The code is turned to upper case before it is compared, so "math" is taken if MATH exists. A
 * colour needs six hex digits, so "#fff" is refused, but it may be left out.
 */
const subjectBody = z.object({
  name: nameText('اسم المادة مطلوب'),
  code: nameText('رمز المادة مطلوب').toUpperCase(),
  color: z
    .string()
    .regex(/^#[\da-f]{6}$/i, 'لون المادة غير صالح')
    .optional(),
  requiresTeacher: z.boolean(),
});

export function subjectRoutes(api: Api): void {
  api.get('/subjects', { for: everyone, query: pageQuery }, ({ institute }, { query }) =>
    pageOf(institute.subjects.all(), query),
  );

  addRecordWrites(api, {
    path: '/subjects',
    for: office,
    module: 'المواد',
    collection: ({ subjects }) => subjects,
    body: subjectBody,
    // Listed explicitly, so that an omitted colour is cleared.
    fields: (_institute, { color, ...fields }) => ({ ...fields, color }),
    unique: { by: ({ code }) => [code], taken: 'رمز المادة مستخدم في مادة أخرى' },
    kind: 'subject',
  });
}
