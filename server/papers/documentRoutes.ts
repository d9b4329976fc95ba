/*
 * Lets the archivist share PDF files with one section, chosen students or all students of the
 * active year. An upload is validated by scope in `addressed`, stored with its year and
 * recipients, and later matched against a student by `isFor`. Both the student's list and the
 * check on opening a file use that function, so families can open what their lists show. Answers
 * and log entries take the form of `documentShown`, which holds the file's size and not its
 * content.
 */
import { createHash } from 'node:crypto';
import { z } from 'zod';
import { MIME_TYPES } from '../../core/files/records';
import { DOCUMENT_SCOPES, MOST_RECIPIENTS, type StudentDocument } from '../../features/papers/records';
import { requireStudent } from '../access';
import { activeYearOf } from '../academic/years';
import type { Api } from '../api';
import { audit } from '../audit';
import { type Caller, everyone, staff } from '../caller';
import type { Institute } from '../institute';
import { newestFirst } from '../paging';
import { parse } from '../parse';
import { conflict, forbidden, invalid } from '../refusal';
import { childrenOf, studentOf } from '../students/families';
import type { StudentRecord } from '../students/records';
import { answerOnce } from '../idempotentPosts';
import type { DocumentRecord } from './records';
import { uploadOf } from './uploads';

const MODULE = 'أوراق الطلاب';

const listQuery = z.object({ sectionId: z.string().optional() });
const newFields = z.object({
  title: z.string().trim().min(1, 'اكتب عنوان الورقة').max(200, 'العنوان أطول من 200 حرف'),
  description: z.string().trim().optional(),
  scope: z.enum(DOCUMENT_SCOPES, 'اختر من يرى الورقة'),
  sectionId: z.string().optional(),
});
/**
 * `studentIds` stays unchecked at this point, because it matters for just one scope; `addressed`
 * validates it there.
 */
type Addressed = z.output<typeof newFields> & { studentIds: unknown };
const recipients = z
  .array(z.string())
  .min(1, 'اختر طالباً واحداً على الأقل')
  .max(MOST_RECIPIENTS, `الحدّ الأقصى ${MOST_RECIPIENTS} طالب`);

/** What the archivist shares with students beside the answer keys. */
export function documentRoutes(api: Api): void {
  api.get('/student-documents', { for: ['ARCHIVIST', 'ADMIN'], query: listQuery }, ({ institute }, { query }) =>
    newestFirst(documentsOfYear(institute))
      .filter(({ sectionId }) => !query.sectionId || sectionId === query.sectionId)
      .map((document) => documentShown(institute, document)),
  );

  api.get('/student-documents/student/:studentId', { for: everyone }, (caller, { studentId }) => {
    const { institute } = caller;
    const student = requireStudent(caller, studentId);
    return newestFirst(documentsOfYear(institute))
      .filter((document) => isFor(document, student))
      .map((document) => documentShown(institute, document));
  });

  api.get('/student-documents/:id/file', { for: everyone }, (caller, { id, reply }) => {
    const document = caller.institute.documents.get(id);
    // Checked before the bytes are returned. Knowing an id isn't enough for a student or guardian.
    if (!mayOpen(caller, document)) throw forbidden();
    reply.type(MIME_TYPES.pdf);
    return document.file.bytes;
  });

  api.post('/student-documents', { for: ['ARCHIVIST'] }, async (caller, asked) => {
    const { file, fields } = await uploadOf(asked.request);
    // The hash represents the content in what `answerOnce` gets, so two uploads with equal fields
    // and file names but different bytes don't look alike.
    const fileHash = createHash('sha256').update(new Uint8Array(file.bytes)).digest('hex');
    return answerOnce(asked, [fields, file.originalName, fileHash], () => {
      const { account, institute } = caller;
      // `studentIds` is set apart because `newFields` doesn't know it, and parsing would strip an
      // unknown key.
      const { studentIds, ...texts } = fields;
      const document = institute.documents.add({
        ...addressed(institute, { ...parse(newFields, texts), studentIds }),
        uploadedBy: account.id,
        file,
        createdAt: institute.clock.now().toISOString(),
      });
      const after = documentShown(institute, document);
      audit(caller, MODULE, 'رفع', { after });
      asked.reply.code(201);
      return after;
    });
  });

  api.delete('/student-documents/:id', { for: ['ARCHIVIST'] }, (caller, { id }) => {
    const { documents } = caller.institute;
    // Converted before the removal, so that the log can still describe the deleted document.
    const before = documentShown(caller.institute, documents.get(id));
    documents.remove(id);
    audit(caller, MODULE, 'حذف', { before });
  });
}

/** Validates the recipients that the document's scope requires. They belong to the active year. */
function addressed(institute: Institute, { scope, sectionId, studentIds, ...texts }: Addressed) {
  const academicYearId = activeYearOf(institute)?.id;
  if (!academicYearId) throw conflict('لا توجد سنة دراسية فعّالة');
  // Starts with no section and no students, and each scope fills in its own part. A `sectionId`
  // sent along with `ALL_STUDENTS` is therefore not stored.
  const document = { ...texts, scope, academicYearId, sectionId: null, studentIds: [] as string[] };
  if (scope === 'SECTION') {
    // The schema has to leave the section optional, since only this scope needs it.
    if (!sectionId) throw invalid('اختر الشعبة');
    // Takes the id from the stored section and not from the request.
    return { ...document, sectionId: institute.sections.get(sectionId).id };
  }
  if (scope === 'ALL_STUDENTS') return document;
  // The limits apply to the list as sent, and duplicates go afterwards: `["a","a","b"]` counts as
  // three but is stored as two.
  const ids = new Set(parse(recipients, listIn(studentIds)));
  return { ...document, studentIds: [...ids].map((id) => institute.students.get(id).id) };
}

/** Form fields are texts, so the list comes as JSON. */
function listIn(text: unknown): unknown {
  // A missing field becomes an empty list, which `recipients` refuses with its message about
  // choosing a student.
  try {
    return JSON.parse(String(text ?? '[]'));
  } catch {
    // Text that isn't JSON is handed on unchanged. It is no array, so `recipients` refuses it as
    // invalid input and the parsing error goes no further.
    return text;
  }
}

/**
 * The lists and the families' access both start from here, so a document leaves both when another
 * year becomes active.
 */
const documentsOfYear = (institute: Institute) =>
  institute.documents.where('academicYearId', activeYearOf(institute)?.id ?? '');

/** Documents belong to one year, and a student of a former year is another record. */
function isFor({ scope, academicYearId, sectionId, studentIds }: DocumentRecord, student: StudentRecord): boolean {
  if (academicYearId !== student.academicYearId) return false;
  if (scope === 'ALL_STUDENTS') return true;
  // The remaining scope names its students one by one.
  return scope === 'SECTION' ? sectionId === student.sectionId : studentIds.includes(student.id);
}

/** Staff may open every document, others those in their lists. */
function mayOpen({ account, institute }: Caller, document: DocumentRecord): boolean {
  if (staff.includes(account.role)) return true;
  // A student counts for themselves, a guardian for their children; one match is enough.
  const own =
    account.role === 'STUDENT'
      ? [studentOf(institute, account.id)]
      : childrenOf(institute, account.id).map(({ student }) => student);
  // `includes` compares by identity, so this relies on the collection giving the same object here
  // as in the lookup by id. An account may have no student, hence the check before `isFor`.
  return documentsOfYear(institute).includes(document) && own.some((student) => student && isFor(document, student));
}

function documentShown(institute: Institute, document: DocumentRecord): StudentDocument {
  // `recipients` counts chosen students, so it is 0 for a section or for all students.
  const { id, title, description, scope, sectionId, studentIds, createdAt, uploadedBy, file } = document;
  // Other scopes store null as `sectionId`, so the section can be empty, and `&&` below then
  // avoids reading its name. An uploader whose account isn't found is shown as a dash.
  const section = institute.sections.find(sectionId);
  return {
    id,
    title,
    description,
    scope,
    section: section && { name: section.name, grade: { name: institute.grades.get(section.gradeId).name } },
    _count: { recipients: studentIds.length },
    createdAt,
    uploadedBy: { fullName: institute.accounts.find(uploadedBy)?.fullName ?? '—' },
    fileAsset: { sizeBytes: file.bytes.length },
  };
}
