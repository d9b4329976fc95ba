/** The one way by which files of the server, and documents of the app, reach the phone, other apps and the printer. */
export { printDocument, shareDocument } from './device';
export { formWith, pickPdf } from './picking';
export { queryString } from './queryString';
export { CannotReadFile, CannotShareFile, type FileType, type LocalFile, type PickedFile } from './records';
export { downloadAndShare, fileFailureText, printPdf, shareFile, sharePdf } from './serverFiles';
