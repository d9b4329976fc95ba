/*
 * The wizard step that takes the name and the dates of the new year into a draft held by the
 * caller. Once the year has been created, a notice replaces the fields, so the draft can't be
 * edited here any more.
 */
import { ltr, Notice } from '../../../../ui';
import { DateField, TextField } from '../../../../ui/formkit';
import { StepHeading } from './StepHeading';
import type { NewYear } from './useNewYear';

export function YearStep({ year, draft, setDraft }: Pick<NewYear, 'year' | 'draft' | 'setDraft'>) {
  // Dates may go back five years: in 2026 the earliest year offered is 2021.
  const minYear = new Date().getFullYear() - 5;
  // Each field passes on the whole draft with its own value replaced, so the other two keep
  // theirs.
  return (
    <>
      <StepHeading
        title="أنشئ السنة الدراسية"
        hint="اسمها ومتى تبدأ وتنتهي. تُنشأ غير نشطة، وتُفعَّل لاحقاً من «إدارة السنوات»."
      />
      {year ? (
        <Notice tone="success">{`أُنشئت السنة «${ltr(year.name)}». تابع إلى صفوفها.`}</Notice>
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
