export type FileType = 'pdf' | 'xlsx';

/** A file that is on the phone, or held by the browser. */
export type LocalFile = { uri: string; name: string };

export const MIME_TYPES: Record<FileType, string> = {
  pdf: 'application/pdf',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
};

/** The file has come, but the phone has no app to open it with. */
export class CannotShareFile extends Error {
  constructor() {
    super('لا يوجد تطبيق يفتح هذا النوع من الملفات على هذا الجهاز');
  }
}
