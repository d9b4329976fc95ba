import { ltr } from '../../../../ui';
import { DateField, TextField } from '../../../../ui/formkit';
import type { NewYear } from './useNewYear';
import { Notice } from '../Notice';
import { StepHeading } from './StepHeading';

export function YearStep({ year, draft, setDraft }: Pick<NewYear, 'year' | 'draft' | 'setDraft'>) {
  const minYear = new Date().getFullYear() - 5;
  return (
    <>
      <StepHeading
        title="أنشئ السنة الدراسية"
        hint="اسمها ومتى تبدأ وتنتهي. تُنشأ غير نشطة، وتُفعَّل لاحقاً من «إدارة السنوات»."
      />
      {year ? (
        <Notice tone="success" text={`أُنشئت السنة «${ltr(year.name)}». تابع إلى صفوفها.`} />
      ) : (
        <>
          <TextField
            label="اسم السنة"
            placeholder={`مثلاً ${ltr('2026-2027')}`}
            value={draft.name}
            onChangeText={(name) => setDraft({ ...draft, name })}
          />
          <DateField
            label="تاريخ البداية"
            minYear={minYear}
            value={draft.startDate}
            onChange={(startDate) => setDraft({ ...draft, startDate })}
          />
          <DateField
            label="تاريخ النهاية"
            hint="يجب أن يكون بعد تاريخ البداية"
            minYear={minYear}
            value={draft.endDate}
            onChange={(endDate) => setDraft({ ...draft, endDate })}
          />
        </>
      )}
    </>
  );
}
