/*
 * Shows the step indicator, the appearance row and the PDF export card, with timed promises in the
 * place of real exports. The page keeps one step number and loads the stored theme mode when it
 * mounts.
 */
import { useEffect, useState } from 'react';

import { useThemeModeStore } from '../core/theme/lookStore';
import { Glass } from '../ui/board';
import { AppearanceRow, PdfExportCard, StepIndicator, type PdfExport } from '../ui/settings';
import { Shown } from './Shown';

/**
 * Resolves after the given seconds; setTimeout counts in milliseconds, so 3 becomes 3000.
 */
const after = (seconds: number) => new Promise((done) => setTimeout(done, seconds * 1000));

const EXPORTS: PdfExport[] = [
  { key: 'class', title: 'تقرير الشعبة', caption: 'ثلاث ثوانٍ', icon: 'people-outline', run: () => after(3) },
  {
    key: 'marks',
    title: 'كشف العلامات',
    caption: 'يفشل بعد ثانية',
    icon: 'document-text-outline',
    // Waits one second and then rejects, so the card is seen busy before it has to show a failure.
    run: () => after(1).then(() => Promise.reject(new Error('no file'))),
  },
];

export default function SettingsPage() {
  // The back button computes 3 - step, which swaps 1 and 2.
  const [step, setStep] = useState(1);
  // The empty list runs this once per mount, and void keeps the effect from returning a value that
  // React would take for a cleanup.
  useEffect(() => void useThemeModeStore.getState().hydrate(), []);
  return (
    <>
      <Shown name="StepIndicator: first and last step">
        <StepIndicator step={step} total={2} label="اختيار الحصّة" />
        <StepIndicator step={2} total={2} label="تسجيل الحضور" onBack={() => setStep(3 - step)} />
      </Shown>
      <Shown name="AppearanceRow">
        <Glass padded>
          <AppearanceRow />
        </Glass>
      </Shown>
      <Shown name="PdfExportCard: ready, running on a press, without exports">
        <PdfExportCard exports={EXPORTS} />
        <PdfExportCard exports={[]} note="لا تقارير لهذه الشعبة بعد" />
      </Shown>
    </>
  );
}
