/*
 * Offers a button that opens a form for adding a type of assessment. The draft lives in the outer
 * component, while everything that concerns one opening lives in the inner one and ends with it.
 * Pressing add reads the list of types afresh, then writes at once if the name is new or asks
 * first if it is taken. The two steps, `submit` and `add`, are separate because the answer to that
 * question arrives after `submit` has ended.
 */
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../../core/http/errors';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { usePlace } from '../../../core/usePlace';
import { dropNews, showFailure } from '../../../core/writes/news';
import { DButton, font, SectionCard, Segmented, Text, TextInput, theme, Toggle } from '../../../ui';
import { unmetDemand } from '../../../ui/formkit';
import { useSheet } from '../../../ui/overlays';
import type { AssessmentType } from '../records';
import { useAssessmentTypes, useUpsertAssessmentType } from '../queries';
import { RATING_MAX } from '../rules';
import { isPercent, readNumber, weightOfPercent } from '../weights';
import { NumberField } from './NumberField';

type Mode = AssessmentType['inputMode'];

/**
 * The labels feed the segmented control, and the hint of the chosen mode is shown under its
 * heading.
 */
const MODES: { value: Mode; label: string; hint: string }[] = [
  { value: 'SCORE', label: 'علامة رقمية', hint: 'يكتب الأستاذ علامة لكل طالب من علامة عظمى (مثل 17 من 20).' },
  {
    value: 'RATING',
    label: 'تقدير',
    hint: 'يختار الأستاذ لكل طالب درجة من سلّم المعهد (ممتاز · جيد · وسط · ضعيف).',
  },
];

/**
 * Numbers are kept as text, so that an empty or half-typed field can be told from 0. The cast
 * keeps `inputMode` typed as `Mode`; without it the literal would widen to string in `Draft`.
 */
const NEW_TYPE = { name: '', weight: '', max: '20', inputMode: 'SCORE' as Mode, teacherCanEnter: true };
type Draft = typeof NEW_TYPE;

/** What is typed stays when the form is closed without adding it. */
export function NewTypeForm() {
  const { visible, open, onClose } = useSheet<void>();
  // Held here and not in `OpenForm`, which is unmounted on closing and would lose it.
  const [draft, setDraft] = useState(NEW_TYPE);
  if (visible) return <OpenForm draft={draft} setDraft={setDraft} onClose={onClose} />;
  return (
    <DButton block icon="plus" variant="ghost" label="نوع تقييم جديد" onPress={open} testID="assessment-type-new" />
  );
}

interface Props {
  draft: Draft;
  /**
   * Takes a function of the latest draft, so that a change made from an older render doesn't undo
   * a newer one.
   */
  setDraft: (change: (latest: Draft) => Draft) => void;
  onClose: () => void;
}

function OpenForm({ draft, setDraft, onClose }: Props) {
  const { inputMode, teacherCanEnter } = draft;
  // Makes a new object for each change. `add` relies on that: it compares drafts by identity to
  // notice edits made while it was waiting.
  const change = (changes: Partial<Draft>) => setDraft((latest) => ({ ...latest, ...changes }));
  const { mutateAsync: upsert } = useUpsertAssessmentType();
  const types = useAssessmentTypes();

  const name = draft.name.trim();
  // An empty weight is allowed and sent as 0 percent, to be set later. It is tested before
  // parsing, so that text that isn't a number can still be refused below.
  const percent = draft.weight.trim() ? readNumber(draft.weight) : 0;
  // An empty maximum means 100, as the field's hint says; "20" gives 20.
  const max = draft.max.trim() ? readNumber(draft.max) : 100;
  const isRating = inputMode === 'RATING';
  // Any unmet demand disables the button and is shown above it. The maximum isn't demanded of a
  // rated type, because its field is hidden and an error about it couldn't be corrected.
  const unmet = unmetDemand([
    [name !== '', 'اكتب اسم النوع'],
    [isPercent(percent), 'الوزن نسبة من 0 إلى 100'],
    [isRating || max > 0, 'العلامة العظمى رقم أكبر من صفر'],
  ]);

  // Shared by the reports and by `dropNews`, which finds earlier ones by this exact title.
  const failureTitle = 'تعذّر إضافة النوع';
  // Writes the type and then empties the form, keeping the mode and the teacher setting for the
  // next one. If the draft was edited during the write, `latest` is another object and is left as
  // it is. A failure keeps the whole draft.
  const [add, isAdding] = useOneAtATime(async (sortOrder: number) => {
    // `draft.max` is kept but not used for a rated type, so switching back to scores shows the
    // number typed before.
    const defaultMaxScore = isRating ? RATING_MAX : max;
    await upsert({
      name,
      weight: weightOfPercent(percent),
      inputMode,
      defaultMaxScore,
      teacherCanEnter,
      sortOrder,
    }).then(
      () => {
        // Another type may have been begun meanwhile.
        setDraft((latest) => (latest === draft ? { ...NEW_TYPE, inputMode, teacherCanEnter } : latest));
        onClose();
      },
      (failure: unknown) => showFailure(failureTitle, failure),
    );
  });
  const rememberPlace = usePlace();
  // A ref and not state: `submit` goes on after the form is closed, and its closure would still
  // see the old state. Each opening mounts a new form, which starts with false.
  const isCancelled = useRef(false);
  // Stops a submission that is still reading the list. It doesn't stop a write that `add` has
  // already begun.
  const cancel = () => {
    isCancelled.current = true;
    onClose();
  };
  // The server finds types by name. If the name exists, it would overwrite that type, with its weight in every average.
  const [submit, isReading] = useOneAtATime(async () => {
    // Taken before the first await, so that it belongs to the moment of the press. The reports
    // below go through it, as the user may have moved on by then.
    const place = rememberPlace();
    // What was told of the last press.
    dropNews(({ title }) => title === failureTitle);
    // The cached list counts as fresh for ten minutes, so a type added elsewhere could be absent
    // from it; hence the refetch. `refetch` resolves even when the request fails, which is why
    // `isSuccess` is checked instead of catching an error.
    const { data: known, isSuccess, error } = await types.refetch();
    if (isCancelled.current) return;
    if (!isSuccess) return place.report(failureTitle, getErrorMessage(error));
    // Puts the new type after the existing ones: with 4 known types it gets 5.
    const sortOrder = known.length + 1;
    // `name` is already trimmed, and the match is exact. Returning the promise keeps `submit`
    // busy, and the button loading, until the write ends.
    if (!known.some((type) => type.name === name)) return add(sortOrder);
    // Overwriting needs an answer from someone who is still waiting for it. Otherwise the name
    // clash is only reported, and nothing is written.
    if (!place.isAwaited()) return place.report(failureTitle, `«${name}» موجود.`);
    // `submit` ends here without writing. Only the destructive choice calls `add`, whose own
    // pending flag then shows on the button.
    place.report(`«${name}» موجود`, 'ستحلّ القيم الجديدة محلّ إعدادات هذا النوع ووزنه.', [
      { text: 'إلغاء', style: 'cancel' },
      { text: 'استبدال', style: 'destructive', onPress: () => void add(sortOrder) },
    ]);
  });

  const { ink, ink2, glassLine, danger } = theme();
  return (
    <SectionCard style={styles.form} testID="assessment-type-new-form">
      <Text role="heading" style={[styles.heading, font(700), { color: ink }]}>
        نوع تقييم جديد
      </Text>
      <Labelled label="الاسم">
        <TextInput
          value={draft.name}
          onChangeText={(text) => change({ name: text })}
          placeholder="مثل: واجب، مشروع، اختبار قصير"
          accessibilityLabel="الاسم"
          testID="assessment-type-new-name"
          style={[styles.input, { borderBottomColor: glassLine }]}
        />
      </Labelled>
      <Labelled label="طريقة التقييم" hint={MODES.find(({ value }) => value === inputMode)?.hint}>
        <Segmented
          options={MODES}
          value={inputMode}
          onChange={(mode) => change({ inputMode: mode })}
          testID="assessment-type-new-mode"
        />
      </Labelled>
      {!isRating && (
        <Labelled label="العلامة العظمى" hint="تُقترح عند إنشاء كل تقييم من هذا النوع. اتركها فارغة لتكون 100.">
          <NumberField
            value={draft.max}
            onChange={(text) => change({ max: text })}
            label="العلامة العظمى"
            placeholder="مثل: 20"
            testID="assessment-type-new-max"
          />
        </Labelled>
      )}
      <Labelled label="الوزن في المعدّل" hint="نصيب هذا النوع من معدّل الطالب. اتركه فارغاً وحدّده لاحقاً.">
        <NumberField
          value={draft.weight}
          onChange={(text) => change({ weight: text })}
          label="الوزن في المعدّل"
          placeholder="مثل: 10"
          unit="%"
          testID="assessment-type-new-weight"
        />
      </Labelled>
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text style={[font(600), { color: ink }]}>يُدخل الأستاذ علاماته</Text>
          <Text style={[styles.hint, { color: ink2 }]}>
            {teacherCanEnter
              ? 'الأستاذ والسكرتيرة يُدخلان علامات هذا النوع.'
              : 'السكرتيرة وحدها تُدخل علاماته؛ الأستاذ يراها فقط.'}
          </Text>
        </View>
        <Toggle
          value={teacherCanEnter}
          onChange={(isOn) => change({ teacherCanEnter: isOn })}
          accessibilityLabel="يُدخل الأستاذ علامات هذا النوع"
          testID="assessment-type-new-teacher"
        />
      </View>
      {unmet && <Text style={[styles.hint, { color: danger }]}>{unmet}</Text>}
      <View style={styles.row}>
        <DButton
          small
          label="إضافة"
          loading={isAdding || isReading}
          disabled={!!unmet}
          onPress={() => void submit()}
          testID="assessment-type-new-save"
        />
        <DButton small variant="ghost" label="إلغاء" onPress={cancel} />
      </View>
    </SectionCard>
  );
}

/**
 * Puts a bold label and, if there is one, a hint above the given control. The label isn't tied to
 * the control for screen readers, so the inputs here are given their own accessibility labels.
 */
function Labelled({ label, hint, children }: { label: string; hint?: string; children: ReactNode }) {
  const { ink, ink3 } = theme();
  return (
    <View style={styles.field}>
      <Text style={[font(700), { color: ink }]}>{label}</Text>
      {!!hint && <Text style={[styles.hint, { color: ink3 }]}>{hint}</Text>}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 16 },
  heading: { fontSize: 16 },
  field: { gap: 4 },
  input: { height: 44, borderBottomWidth: 1.5, fontSize: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
  hint: { fontSize: 12.5 },
});
