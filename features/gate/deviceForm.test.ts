/*
 * Checks the validation rules of the device form and the payload built from validated values. The
 * cases vary two valid base forms, one per protocol, by a single field, so an error can be traced
 * to that field.
 */
import { checkForm } from '../../ui/formkit';
import { addGateDeviceSchema, formOf, newDevice, payloadOf } from './deviceForm';
import type { GateDevice } from './records';

const smartClient = { ...formOf({} as GateDevice), ...newDevice, name: 'البوابة' };
const reader = { ...smartClient, protocol: 'ADMS', serialNumber: 'S-1' };

test.each([
  ['a reader without a serial number', { ...reader, serialNumber: '  ' }, 'serialNumber'],
  ['an offset with a plus', { ...reader, timezoneOffset: '+2' }, 'timezoneOffset'],
  ['half an hour', { ...reader, timezoneOffset: '2.5' }, 'timezoneOffset'],
  ['less than nothing stored', { ...reader, recordCapacity: '-5' }, 'recordCapacity'],
  ['a wrong number in a hidden field', { ...smartClient, recordCapacity: 'كثير' }, 'recordCapacity'],
  ['no name', { ...smartClient, name: '' }, 'name'],
])('the form is invalid with %s', (_, form, field) => {
  // Comparing the whole list of keys also proves that no other field is reported.
  expect(Object.keys(checkForm(addGateDeviceSchema, form).errors)).toEqual([field]);
});

test('Arabic digits are sent as numbers, and empty fields are omitted', () => {
  const typed = { ...reader, location: ' ', timezoneOffset: '-٢', recordCapacity: '٠' };
  const { values, errors } = checkForm(addGateDeviceSchema, typed);
  expect(errors).toEqual({});
  expect(payloadOf(values)).toMatchObject({ location: undefined, timezoneOffset: -2, recordCapacity: 0 });
  // Number('') is 0, so an emptied offset has to be left undefined instead of being converted.
  expect(payloadOf({ ...values, timezoneOffset: '' }).timezoneOffset).toBeUndefined();
});
