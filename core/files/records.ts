export type FileType = 'pdf' | 'xlsx';

/** A file that is on the phone, or held by the browser. */
export type LocalFile = { uri: string; name: string };

/** Where a file of the server is kept on the phone. */
export type Place = {
  /** In the app's cache. */
  folder: string;
  name: string;
  /** The name for a browser's download folder, where people look for the file by its name alone. */
  savedAs: string;
};

/** A file that the person chose, ready to be sent. */
export type PickedFile = {
  name: string;
  size: number;
  /** The value for `FormData`: phones send the file at the `uri`, browsers the `File`. */
  part: File | { uri: string; name: string; type: string };
};

export const MIME_TYPES: Record<FileType, string> = {
  pdf: 'application/pdf',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
};

/** The chosen file was deleted since, or is stored where the phone can't reach it. */
export class CannotReadFile extends Error {
  constructor() {
    super('تعذّر قراءة الملف المختار');
  }
}

/** The phone has no app to open the file with. */
export class CannotShareFile extends Error {
  constructor() {
    super('لا يوجد تطبيق يفتح هذا النوع من الملفات على هذا الجهاز');
  }
}
