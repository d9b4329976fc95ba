/*
 * Defines the device form as plain text fields and converts it in both directions: a device
 * becomes form text, and validated text becomes the payload for the server. Validation comes in
 * between, because the payload conversion relies on number fields that have already been tidied
 * and checked.
 */
import { latinDigits } from '../../core/text/arabic';
import { type Field, type FormRules, matches, orEmpty, type Rule } from '../../ui/formkit';
import type { GateDevice, GateDevicePayload, GateDirection, GateProtocol } from './records';

/**
 * The rule sees the whole form, so a blank serial number is an error for ADMS only.
 */
const serialNumber: Rule = {
  holds: (text, { protocol }) => protocol !== 'ADMS' || text.trim() !== '',
  message: 'الرقم التسلسلي إلزامي لجهاز ADMS',
};
/**
 * Arabic digits are accepted: "-٢" is tidied to "-2", which the offset pattern allows. An empty
 * field is valid too.
 */
const wholeNumberField = (pattern: RegExp, message: string): Field => ({
  tidy: (typed) => latinDigits(typed).trim(),
  rules: [orEmpty(matches(pattern, message))],
});

/**
 * The validation rules of the device form. Fields that the chosen protocol hides keep their text and are still
 * validated.
 */
export const addGateDeviceSchema = {
  name: { rules: [matches(/./, 'اسم الجهاز إلزامي')] },
  location: { rules: [] },
  protocol: { rules: [] },
  serialNumber: { rules: [serialNumber] },
  defaultDirection: { rules: [] },
  timezoneOffset: wholeNumberField(/^-?\d+$/, 'فرق التوقيت رقم صحيح فقط'),
  recordCapacity: wholeNumberField(/^\d+$/, 'سعة التسجيل رقم صحيح موجب فقط'),
} satisfies FormRules<string>;

export type DeviceForm = Record<keyof typeof addGateDeviceSchema, string>;

export const newDevice: Partial<DeviceForm> = {
  protocol: 'SMART_CLIENT',
  defaultDirection: 'AUTO',
  timezoneOffset: '3',
};

/**
 * Unknown protocols and directions fall back to a choice that the form offers. An offset of 0
 * stays "0"; only a missing one becomes "3".
 */
export const formOf = (device: GateDevice): DeviceForm => ({
  name: device.name,
  location: device.location ?? '',
  protocol: device.protocol === 'ADMS' ? 'ADMS' : 'SMART_CLIENT',
  serialNumber: device.serialNumber ?? '',
  defaultDirection: ['IN', 'OUT'].includes(device.defaultDirection) ? device.defaultDirection : 'AUTO',
  timezoneOffset: String(device.timezoneOffset ?? 3),
  recordCapacity: String(device.recordCapacity ?? ''),
});

const numberIn = (text: string) => (text === '' ? undefined : Number(text));

/**
 * Pass the values returned by the check, not the raw text: Number('٢') would be NaN.
 */
export const payloadOf = (form: DeviceForm): GateDevicePayload => ({
  name: form.name,
  location: form.location.trim() || undefined,
  protocol: form.protocol as GateProtocol,
  serialNumber: form.serialNumber.trim() || undefined,
  defaultDirection: form.defaultDirection as GateDirection,
  timezoneOffset: numberIn(form.timezoneOffset),
  recordCapacity: numberIn(form.recordCapacity),
});
