/** The one way by which files of the server reach the phone, other apps and the printer. */
export { queryString } from './queryString';
export { CannotShareFile, type FileType, type LocalFile } from './records';
export { downloadAndShare, printPdf, shareFile, sharePdf } from './serverFiles';
