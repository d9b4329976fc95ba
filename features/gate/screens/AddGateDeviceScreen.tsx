/*
 * Creates a gate device and then shows its API key. `created` chooses the view: the form while it
 * is undefined, the key once the server has replied. The key moves from the mutation into this
 * state, so it goes when the screen closes. That makes leaving during the request costly, which is
 * why the guard depends on `form.sending`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getErrorMessage, isInDoubt } from '../../../core/http/errors';
import { openRoute, useAppNavigation } from '../../../core/navigation';
import { MONOSPACE } from '../../../core/text/fonts';
import { readableOn } from '../../../core/theme/engine';
import { Button, Card, font, Icon, InfoRow, Screen, SectionLabel, showAppAlert, Text, theme } from '../../../ui';
import { FormScreen, useForm } from '../../../ui/formkit';
import { useLeaveGuard } from '../../../ui/navigators';
import { addGateDeviceSchema, newDevice, payloadOf } from '../deviceForm';
import { DeviceFormFields } from '../parts/DeviceFormFields';
import { useCreateGateDevice } from '../queries';
import type { CreatedGateDevice } from '../records';

/**
 * For a request whose outcome is unknown. It sends the user to the device list first, as simply
 * trying again could create a second device.
 */
const KEY_MAY_BE_LOST =
  'لم يصل تأكيد من الخادم. قد يكون الجهاز أُنشئ بمفتاح لم يظهر لأحد ولا يمكن عرضه. راجع قائمة الأجهزة قبل أن تنشئ جهازاً آخر.';

export function AddGateDeviceScreen() {
  const { mutateAsync: create, reset } = useCreateGateDevice();
  const [created, setCreated] = useState<CreatedGateDevice>();
  const form = useForm({
    rules: addGateDeviceSchema,
    initial: newDevice,
    // If `create` rejects, neither of the two steps runs: `created` stays undefined, the form
    // remains on screen, and `failureText` words the error.
    send: async (values) => {
      setCreated(await create(payloadOf(values)));
      // Removes the key from the mutation's state, so that only this screen holds it.
      reset();
    },
    // Only a failure that leaves the outcome open gets the text about a lost key; the others show
    // their own message.
    failureText: (failure) => (isInDoubt(failure) ? KEY_MAY_BE_LOST : getErrorMessage(failure)),
  });
  // Applies only during the request. Before it there is no key to lose, and afterwards the key is
  // on screen, where the notice itself warns about leaving.
  useLeaveGuard(form.sending, () =>
    showAppAlert('جارٍ إنشاء الجهاز', 'ابقَ هنا حتى يردّ الخادم: مفتاح الجهاز يظهر مرة واحدة فقط، في هذه الشاشة.'),
  );

  // Must stay below the hooks above, since React needs the same hooks in the same order on every
  // render.
  if (created) return <NewKey device={created} />;
  return (
    <FormScreen
      submitLabel="إنشاء الجهاز"
      onSubmit={() => void form.submit()}
      isSubmitting={form.sending}
      error={form.failure}
    >
      <SectionLabel>إضافة جهاز بوابة</SectionLabel>
      <DeviceFormFields {...form} />
    </FormScreen>
  );
}

/** The key can't be shown again later. */
function NewKey({ device }: { device: CreatedGateDevice }) {
  const navigation = useAppNavigation();
  const { danger, dangerSoft, glassStrong, ink, line } = theme();
  // Worked out against `dangerSoft`, because the title and icon lie on that background and not on
  // the screen's own.
  const warning = readableOn(dangerSoft, danger);
  return (
    <Screen scroll edges={['left', 'right', 'bottom']}>
      <View role="alert" style={[styles.warning, { backgroundColor: dangerSoft, borderColor: danger }]}>
        <View style={styles.title}>
          <Icon name="alert" size={20} color={warning} />
          <Text style={[styles.titleText, font(700), { color: warning }]}>احفظ مفتاح API الآن</Text>
        </View>
        <Text style={[styles.text, { color: readableOn(dangerSoft, ink) }]}>
          هذا المفتاح يظهر مرة واحدة فقط الآن، ولن يتكرر عرضه لاحقاً في أي شاشة أخرى ولا يمكن استرجاعه بعد مغادرة هذه
          الشاشة. انسخه فوراً وخزّنه بمكان آمن على الجهاز.
        </Text>
        <View style={[styles.box, { backgroundColor: glassStrong, borderColor: line }]}>
          <Text selectable testID="gate-api-key" style={[styles.key, { color: ink }]}>
            {device.apiKey}
          </Text>
        </View>
      </View>
      <Card>
        <InfoRow label="اسم الجهاز" value={device.name} />
        <InfoRow label="الموقع" value={device.location} />
        <InfoRow label="الحالة" value={device.status} />
        <InfoRow label="البروتوكول" value={device.protocol} last={!device.serialNumber} />
        {!!device.serialNumber && <InfoRow label="الرقم التسلسلي" value={device.serialNumber} last />}
      </Card>
      <Button label="تم، الانتقال لقائمة الأجهزة" onPress={() => openRoute(navigation, 'GateDeviceList')} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  warning: { gap: 10, padding: 16, borderWidth: 1, borderRadius: 14 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  titleText: { flex: 1, fontSize: 16 },
  text: { fontSize: 13.5, lineHeight: 22 },
  box: { padding: 12, borderWidth: 1, borderRadius: 10 },
  key: { fontFamily: MONOSPACE, fontSize: 15, textAlign: 'center' },
});
