import { CannotReadFile, CannotShareFile, sharePdf } from '../../core/files';
import { getErrorMessage } from '../../core/http/errors';
import { path } from '../../core/http/path';

/** In browsers the file is saved under the assessment's title. */
export const openPaperFile = (paperId: string, title: string) =>
  sharePdf({
    path: path`/assessment-papers/${paperId}/file`,
    folder: 'papers',
    name: `${paperId}.pdf`,
    savedAs: `${title}.pdf`,
    title: 'سلّم التصحيح',
  });

export const openDocumentFile = (id: string, title: string) =>
  sharePdf({
    path: path`/student-documents/${id}/file`,
    folder: 'documents',
    name: `${id}.pdf`,
    savedAs: `${title}.pdf`,
    title,
  });

/** The error message for a file that couldn't be picked, uploaded or opened. */
export function paperFailureText(failure: unknown): string {
  if (failure instanceof CannotShareFile) return 'لا يوجد تطبيق يفتح ملفات PDF على هذا الجهاز';
  return failure instanceof CannotReadFile ? failure.message : getErrorMessage(failure);
}
