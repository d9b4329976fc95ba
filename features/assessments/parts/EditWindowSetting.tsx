/*
 * Lets an admin change for how many hours a teacher may still edit a mark directly. The field
 * shows the saved hours until something is typed, and the typed text then takes precedence until a
 * save succeeds.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useOneAtATime } from '../../../core/useOneAtATime';
import { showFailure } from '../../../core/writes/news';
import { DButton, font, Text, theme } from '../../../ui';
import { useAssessmentSettings, useUpdateAssessmentSettings } from '../queries';
import { isEditWindow, readNumber } from '../weights';
import { NumberField } from './NumberField';

export function EditWindowSetting() {
  const saved = useAssessmentSettings().data?.editWindowHours;
  // An entry in `allInDoubt` keeps the button usable even if the typed hours equal the saved ones,
  // so that the same value can be sent again.
  const { mutateAsync: update, allInDoubt } = useUpdateAssessmentSettings();
  // `null` means that nothing was typed. An emptied field holds '' instead, so the saved number
  // doesn't jump back into it.
  const [typed, setTyped] = useState<string | null>(null);
  const text = typed ?? String(saved ?? '');
  const hours = readNumber(text);

  // The typed text is dropped only if it is still the one that was sent: if 48 is being saved and
  // 72 is typed meanwhile, 72 stays. A failure keeps the text too.
  const [save, isSaving] = useOneAtATime(() =>
    update({ editWindowHours: hours }).then(
      () => setTyped((latest) => (latest === typed ? null : latest)),
      (failure: unknown) => showFailure('تعذّر حفظ المهلة', failure),
    ),
  );

  const { ink, ink2 } = theme();
  return (
    <View style={styles.column}>
      <Text role="heading" style={[styles.heading, font(700), { color: ink }]}>
        مهلة تعديل العلامة
      </Text>
      <Text style={[styles.hint, { color: ink2 }]}>
        يعدّل الأستاذ العلامة مباشرةً خلال هذه المدة بعد إدخالها، وبعدها يلزم طلب تعديل يوافق عليه المدير. 0 = لا تعديل
        مباشر.
      </Text>
      <View style={styles.row}>
        <NumberField
          value={text}
          onChange={setTyped}
          label="مهلة تعديل العلامة"
          placeholder="الساعات"
          unit="ساعة"
          invalid={!isEditWindow(hours)}
          testID="assessment-edit-window-input"
        />
        <DButton
          small
          label="حفظ"
          loading={isSaving}
          disabled={!isEditWindow(hours) || typed === null || (hours === saved && allInDoubt.length === 0)}
          onPress={() => void save()}
          testID="assessment-edit-window-save"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 6 },
  heading: { fontSize: 16 },
  hint: { fontSize: 12.5 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
