/*
 * Shows one type with its weight as a percentage and a bar, and lets the user change the weight,
 * switch whether teachers enter its marks, or delete it. The row has two states, told apart by
 * `typed`: links and toggle while it is null, the weight editor while it is a string. What is
 * displayed comes from the props, so a finished write becomes visible when the parent passes
 * changed ones. The text typed into the editor is the only local state besides the pending flags
 * of the writes.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useOneAtATime } from '../../../core/useOneAtATime';
import { showFailure } from '../../../core/writes/news';
import { DButton, font, HatchBar, readable, Text, TextLink, theme, Toggle } from '../../../ui';
import { Ionicon } from '../../../ui/icons';
import { confirmDeletion } from '../../../ui/overlays';
import type { AssessmentKind } from '../kinds';
import { isPercent, percentOfWeight, readNumber, weightOfPercent } from '../weights';
import { useChangeAssessmentType, useDeleteAssessmentType } from '../queries';
import { NumberField } from './NumberField';

interface Props {
  kind: AssessmentKind;
  /**
   * Null while no weight is set: the row then shows a dash and the editor opens empty.
   */
  weight: number | null;
}

/** One type of assessment, with the controls that change it. */
export function KindLine({ kind, weight }: Props) {
  // In this record the field `kind` is the identifier, so it is renamed to `id` here to keep it
  // apart from the prop `kind`.
  const { kind: id, name, icon, rating, defaultMaxScore, teacherCanEnter } = kind;
  const testID = `assessment-type-${id}`;
  // The loose comparison also catches undefined. A weight of 0 isn't null, so it is converted and
  // shown as a number, not as the dash.
  const percent = weight == null ? null : percentOfWeight(weight);
  // Null means that the editor is closed. An empty string is an open editor with nothing typed, so
  // test this against null and not for truthiness.
  const [typed, setTyped] = useState<string | null>(null);
  const { mutateAsync: change } = useChangeAssessmentType();
  const { mutateAsync: remove } = useDeleteAssessmentType();

  // Closes the editor after a successful save only if its text is still the one that was saved. If
  // 15 is being saved and the user types 20 meanwhile, `latest` is no longer `typed` and the
  // editor stays open with 20. After a failure the text stays too, so that it can be sent again.
  const [saveWeight, isSavingWeight] = useOneAtATime(async (value: number) => {
    // The save button is disabled for such a value, but the keyboard's submit key calls this
    // function as well and has no such lock.
    if (!isPercent(value)) return;
    await change({ name, weight: weightOfPercent(value) }).then(
      () => setTyped((latest) => (latest === typed ? null : latest)),
      (failure: unknown) => showFailure('تعذّر حفظ الوزن', failure),
    );
  });
  // Sends the opposite of the value in the props. The toggle has no state of its own, so it keeps
  // its old position after a failure, and it is disabled while either write runs.
  const [switchTeacher, isSwitching] = useOneAtATime(() =>
    change({ name, teacherCanEnter: !teacherCanEnter }).catch((failure: unknown) => showFailure('تعذّر الحفظ', failure)),
  );
  // The deletion is passed as a function, to be run from the confirmation. `id` is what the cached
  // list of types is searched by afterwards.
  const confirm = () =>
    confirmDeletion(`حذف «${name}»؟`, 'يُحذف النوع فقط إن لم يُستعمل بأي تقييم.', () => remove({ id, name }));

  const { ink, ink2 } = theme();
  const color = readable(kind.color);
  const how = rating ? 'تقدير بسلّم المعهد' : `علامة رقمية · عظمى ${defaultMaxScore}`;
  const who = teacherCanEnter ? 'يُدخله الأستاذ والسكرتيرة' : 'تُدخله السكرتيرة';
  // While the editor is closed this reads an empty string, and nothing uses the result. The
  // field's error state, the button and both ways of saving share this one number.
  const value = readNumber(typed ?? '');
  return (
    <View style={styles.line} testID={testID}>
      <View style={styles.row}>
        <View style={[styles.badge, { borderColor: color }]}>
          <Ionicon name={icon} size={20} color={color} />
        </View>
        <View style={styles.texts}>
          <Text style={[styles.name, font(700), { color: ink }]}>{name}</Text>
          <Text style={[styles.small, { color: ink2 }]}>{`${how} · ${who}`}</Text>
        </View>
        <Text style={[styles.weight, font(700), { color }]}>{percent === null ? '—' : `${percent}%`}</Text>
      </View>
      <HatchBar pct={percent} color={color} track={ink} height={12} />
      {typed === null ? (
        <>
          <View style={styles.row}>
            <TextLink
              label="تعديل الوزن"
              onPress={() => setTyped(percent === null ? '' : String(percent))}
              testID={`${testID}-edit`}
            />
            <TextLink label="حذف" tone="bad" onPress={confirm} testID={`${testID}-delete`} />
          </View>
          <View style={styles.row}>
            <Text style={[styles.texts, { color: ink2 }]}>يُدخل الأستاذ علاماته</Text>
            <Toggle
              value={teacherCanEnter}
              onChange={() => void switchTeacher()}
              disabled={isSwitching || isSavingWeight}
              accessibilityLabel={`يُدخل الأستاذ علامات ${name}`}
              testID={`${testID}-teacher`}
            />
          </View>
        </>
      ) : (
        <View style={styles.row}>
          <NumberField
            value={typed}
            onChange={setTyped}
            label={`وزن ${name}`}
            placeholder="النسبة من 100"
            unit="%"
            invalid={!isPercent(value)}
            autoFocus
            onSubmit={() => void saveWeight(value)}
            testID={`${testID}-input`}
          />
          <DButton
            small
            label="حفظ"
            loading={isSavingWeight}
            disabled={!isPercent(value)}
            onPress={() => void saveWeight(value)}
            testID={`${testID}-save`}
          />
          <DButton small variant="ghost" label="إلغاء" onPress={() => setTyped(null)} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { gap: 10, paddingVertical: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  badge: { width: 40, height: 40, borderWidth: 1.5, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 15.5 },
  small: { fontSize: 12.5 },
  weight: { fontSize: 17 },
});
