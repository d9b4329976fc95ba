/** Downloads, shares and prints files of the server and documents of the app, and picks a PDF to upload. */
export { printDocument, shareDocument } from './device';
export { formWith, pickPdf } from './picking';
export { queryString } from './queryString';
export { CannotReadFile, CannotShareFile, type FileType, type LocalFile, type PickedFile } from './records';
export { downloadAndShare, fileFailureText, printPdf, shareFile, sharePdf } from './serverFiles';
