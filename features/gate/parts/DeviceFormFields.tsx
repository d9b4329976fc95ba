/*
 * Renders the inputs of the device form without holding any state: texts, errors and setters come
 * from the form hook of the caller. The chosen protocol decides what follows the first card,
 * either the fields for ADMS or just a line for errors in the hidden number fields.
 */
import { Card, FailureLine, TextField } from '../../../ui';
import { ChoiceChips, type useForm } from '../../../ui/formkit';
import { FieldFrame } from '../../../ui/inputs';
import type { DeviceForm } from '../deviceForm';
import { directionWords, protocolWords } from '../words';

/**
 * The ADMS label starts with a right-to-left mark, since its first letters are Latin and would
 * otherwise make the text run left to right.
 */
const PROTOCOLS = [
  { key: 'SMART_CLIENT', label: protocolWords.SMART_CLIENT },
  { key: 'ADMS', label: '\u200fADMS (بصمة فيزيائية)' },
];
/**
 * The chips follow the order of the entries in directionWords.
 */
const DIRECTIONS = Object.entries(directionWords).map(([key, label]) => ({ key, label }));

/**
 * Text inputs spread the result of field, while the chips read typed and write through fill.
 */
type Props = Pick<ReturnType<typeof useForm<keyof DeviceForm>>, 'typed' | 'field' | 'fill'>;

/**
 * Switching to another protocol only unmounts the ADMS inputs. Their text lives in the caller's
 * form and is back when ADMS is chosen again. An invalid offset is reported before an invalid
 * capacity, as only one error fits the line.
 */
export function DeviceFormFields({ typed, field, fill }: Props) {
  return (
    <>
      <Card style={{ gap: 16 }}>
        <TextField label="اسم الجهاز" {...field('name')} />
        <TextField label="الموقع (اختياري)" {...field('location')} />
        <FieldFrame kind="typed" label="بروتوكول الجهاز">
          <ChoiceChips
            label="بروتوكول الجهاز"
            options={PROTOCOLS}
            value={typed.protocol}
            onChange={(protocol) => fill('protocol', protocol)}
            stretch
          />
        </FieldFrame>
      </Card>
      {typed.protocol === 'ADMS' ? (
        <Card style={{ gap: 16 }}>
          <TextField label="الرقم التسلسلي" autoCapitalize="none" {...field('serialNumber')} />
          <FieldFrame kind="typed" label="اتجاه الحركة الافتراضي">
            <ChoiceChips
              label="اتجاه الحركة الافتراضي"
              options={DIRECTIONS}
              value={typed.defaultDirection}
              onChange={(direction) => fill('defaultDirection', direction)}
              stretch
            />
          </FieldFrame>
          <TextField label="فرق التوقيت (ساعات)" keyboardType="numeric" maxLength={4} {...field('timezoneOffset')} />
          <TextField
            label="سعة تسجيل الجهاز (اختياري)"
            keyboardType="numeric"
            maxLength={8}
            {...field('recordCapacity')}
          />
        </Card>
      ) : (
        // Hidden fields may hold invalid text that blocks the form, so their errors are shown here.
        <FailureLine text={field('timezoneOffset').error ?? field('recordCapacity').error} />
      )}
    </>
  );
}
