/*
 * Loads the stored tolerance, then lets it be edited as text in a form with shortcut chips. Field
 * and chips write to the same state, so they can't disagree. A save sends the parsed number, and
 * the text is given up afterwards if it is still the one that was saved.
 */
import { useState } from 'react';

import { useOneAtATime } from '../../../core/useOneAtATime';
import { usePlace } from '../../../core/usePlace';
import { showFailure, takeBack } from '../../../core/writes/news';
import { FailureLine, Notice, SectionLabel } from '../../../ui';
import { ChoiceChips, FormScreen, TextField } from '../../../ui/formkit';
import { Loaded } from '../../../ui/lists';
import { isBetween, wholeOrZero } from '../wholeNumbers';
import { useSessionAttendanceSettings, useUpdateSessionAttendanceSettings } from '../queries';

/**
 * The keys are the minutes as text, because pressing a chip puts its key into the text field.
 */
const QUICK = [0, 5, 10, 15].map((minutes) => ({
  key: String(minutes),
  label: minutes === 0 ? 'بلا تسامح' : `${minutes} د`,
}));

/** How late after the bell still counts as present. */
export function SessionAttendanceSettingsScreen() {
  const settings = useSessionAttendanceSettings();
  return (
    <Loaded query={settings}>{({ lateToleranceMinutes }) => <ThresholdForm stored={lateToleranceMinutes} />}</Loaded>
  );
}

function ThresholdForm({ stored }: { stored: number }) {
  const update = useUpdateSessionAttendanceSettings();
  const rememberPlace = usePlace();
  // Undefined means untouched: the field then shows the stored value and follows it when it
  // changes. An emptied field is '' and not undefined, so it stays empty instead of jumping back.
  const [typed, setTyped] = useState<string>();
  const text = typed ?? String(stored);
  // An empty field gives 0 and is valid. A text such as "12.5" gives NaN, which is outside the
  // range, so saving is disabled and no chip is selected.
  const minutes = wholeOrZero(text);
  const isValid = isBetween(minutes, 0, 240);
  const [save, saving] = useOneAtATime(async () => {
    const place = rememberPlace();
    takeBack(update.error);
    try {
      await update.mutateAsync({ lateToleranceMinutes: minutes });
      // The field may be edited while the save is pending. Only the text that was saved is
      // cleared; a newer one stays as an unsaved change.
      setTyped((latest) => (latest === typed ? undefined : latest));
      place.tell(
        'حُفظت العتبة',
        'تُطبَّق فوراً على أحكام الجهاز عند فتح أي حصة. الحالات التي عدّلها المعلّم يدوياً تبقى كما هي.',
      );
    } catch (failure) {
      showFailure('تعذّر الحفظ', failure);
    }
  });
  return (
    <FormScreen submitLabel="حفظ العتبة" isSubmitting={saving} disabled={!isValid} onSubmit={() => void save()}>
      <Notice>
        حضور الحصة يُقرأ من جهاز البصمة حسب زمن الحصة: من كان داخل المدرسة عند جرس الحصة فهو حاضر، ومن لم يبصم إطلاقاً فهو
        غائب. العتبة أدناه تحسم الحالة الوسطى: من دخل **بعد** الجرس.
      </Notice>
      <SectionLabel>عتبة التأخير</SectionLabel>
      <TextField
        label="دقائق التسامح"
        value={text}
        onChangeText={setTyped}
        keyboardType="number-pad"
        invalid={!isValid}
        hint={
          isValid && minutes > 0
            ? `الدخول بعد بداية الحصة بأكثر من ${minutes} دقيقة يُسجَّل «متأخر»، وما دونها «حاضر».`
            : 'صفر = بلا تسامح: أي دخول بعد جرس الحصة يُسجَّل «متأخر».'
        }
        testID="lesson-tolerance"
      />
      <ChoiceChips label="دقائق التسامح" options={QUICK} value={String(minutes)} onChange={setTyped} stretch />
      <FailureLine text={isValid ? null : 'أدخل عدداً صحيحاً بين 0 و240 دقيقة.'} />
      <Notice>
        التعديل لا يُعيد حساب أيام ماضية دفعةً واحدة: الحكم يُعاد عند أول فتح لشاشة تلك الحصة. وتعديلات المعلّم اليدوية لا
        تتأثر إطلاقاً.
      </Notice>
    </FormScreen>
  );
}
