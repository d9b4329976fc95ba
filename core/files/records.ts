export type FileType = 'pdf' | 'xlsx';

/** A file that is on the phone, or held by the browser. */
export type LocalFile = { uri: string; name: string };

/** Where a file of the server is kept on the phone. */
export type Place = {
  /** Of the app's cache. */
  folder: string;
  name: string;
  /** What a browser saves it as, which keeps no folders: people look for it by this. */
  savedAs: string;
};

/** A file that the person chose, ready to be sent. */
export type PickedFile = {
  name: string;
  size: number;
  /** What a form takes of it: a phone sends the file that is at the `uri`, a browser its own object. */
  part: File | { uri: string; name: string; type: string };
};

export const MIME_TYPES: Record<FileType, string> = {
  pdf: 'application/pdf',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
};

/** The person chose a file of which nothing can be had: deleted since, or kept where the phone can't reach it. */
export class CannotReadFile extends Error {
  constructor() {
    super('تعذّر قراءة الملف المختار');
  }
}

/** The file has come, but the phone has no app to open it with. */
export class CannotShareFile extends Error {
  constructor() {
    super('لا يوجد تطبيق يفتح هذا النوع من الملفات على هذا الجهاز');
  }
}
