/*
 * Edits an existing gate device in a form that is filled from the route's device and checked by
 * addGateDeviceSchema. On submit the values become a payload for the update, and the screen closes
 * once that has succeeded.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { getErrorMessage } from '../../../core/http/errors';
import { closeScreen, openRoute } from '../../../core/navigation';
import { withPending } from '../../../core/writes/recordWrites';
import { SectionLabel } from '../../../ui';
import { FormScreen, useForm } from '../../../ui/formkit';
import { addGateDeviceSchema, formOf, payloadOf } from '../deviceForm';
import { DeviceFormFields } from '../parts/DeviceFormFields';
import { useUpdateGateDevice } from '../queries';
import type { GateAdminRoutes } from '../routes';

export function EditGateDeviceScreen({ navigation, route }: NativeStackScreenProps<GateAdminRoutes, 'EditGateDevice'>) {
  const device = withPending(route.params.device);
  const { mutateAsync: update } = useUpdateGateDevice();
  const form = useForm({
    rules: addGateDeviceSchema,
    initial: formOf(device),
    // An update that throws never reaches closeScreen, so the form stays open with what was typed,
    // and getErrorMessage supplies the text of the failure.
    send: async (values) => {
      const saved = await update({ id: device.id, body: payloadOf(values) });
      // The update may return no record. The details are then given the device as it was when the
      // form was opened.
      closeScreen(navigation, () => openRoute(navigation, 'GateDeviceDetail', { device: saved ?? device }));
    },
    failureText: getErrorMessage,
  });
  return (
    <FormScreen
      submitLabel="حفظ التعديلات"
      onSubmit={() => void form.submit()}
      isSubmitting={form.sending}
      error={form.failure}
    >
      <SectionLabel>تعديل الجهاز</SectionLabel>
      <DeviceFormFields {...form} />
    </FormScreen>
  );
}
