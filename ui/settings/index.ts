export { AppearanceRow } from './AppearanceRow';
export { PdfExportCard, type PdfExport } from './PdfExportCard';
export { StepIndicator } from './StepIndicator';
