/*
 * Shows a form screen holding the form fields, then the same screen while busy or disabled, then
 * the select field in its loading, failed and empty states. Most fields in the first form are
 * controlled: the page passes a value down and the setter passes edits back. Submit and delete
 * lead to a handler that does nothing, so no data leaves the page.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { theme } from '../core/theme/engine';
import {
  DateField,
  FormScreen,
  SelectField,
  SwitchField,
  TextField,
  TimeField,
  type SelectOption,
} from '../ui/formkit';
import { Shown } from './Shown';

const GRADES: SelectOption[] = [
  { id: '7', label: 'الصف السابع' },
  { id: '8', label: 'الصف الثامن' },
  { id: '9', label: 'الصف التاسع' },
];
/**
 * Ids count from 0 and labels from 1, so the option with id '0' reads as number 1 and id '59' as
 * number 60. Each label mixes Arabic, a number and a Latin word, which puts both writing
 * directions on one line.
 */
const PEOPLE: SelectOption[] = Array.from({ length: 60 }, (_, n) => ({ id: `${n}`, label: `طالب رقم ${n + 1} Adam` }));
/**
 * Serves submit, delete and onChange alike, because TypeScript accepts a function with fewer
 * parameters than the callback type asks for.
 */
const press = () => {};

export default function FormKitPage() {
  const [name, setName] = useState('');
  const [active, setActive] = useState(true);
  // Holds an option id, not a label: '8' picks the second entry of GRADES. The '' in person
  // matches no id in PEOPLE, so that field starts without a choice.
  const [grade, setGrade] = useState('8');
  const [person, setPerson] = useState('');
  // Year, month, day text, here decades in the past. The other date field gets a constant '' and
  // the empty handler, so its value stays empty whatever is picked.
  const [day, setDay] = useState('1942-05-01');
  const [time, setTime] = useState('');
  return (
    <>
      <Shown name="FormScreen with each field">
        <View style={{ height: 1060, borderWidth: 1, borderColor: theme().line }}>
          <FormScreen onSubmit={press} onDelete={press} error="تعذّر الحفظ. يرجى المحاولة مرة أخرى.">
            <TextField label="اسم الشعبة" value={name} onChangeText={setName} placeholder="أ" hint="حرف أو رقم" />
            <SwitchField label="شعبة مفعّلة" value={active} onValueChange={setActive} hint="تظهر في القوائم" />
            <SelectField label="الصف" options={GRADES} value={grade} onChange={setGrade} />
            <SelectField searchable label="الطالب" options={PEOPLE} value={person} onChange={setPerson} />
            <DateField label="تاريخ الميلاد" value={day} onChange={setDay} />
            <DateField label="تاريخ البدء" value="" onChange={press} invalid hint="ضمن السنة الدراسية" />
            <TimeField label="بداية الدوام" value={time} onChange={setTime} />
          </FormScreen>
        </View>
      </Shown>
      <Shown name="FormScreen: saving and deleting; may not be sent">
        <View style={{ height: 160 }}>
          <FormScreen onSubmit={press} isSubmitting onDelete={press} isDeleting>
            {null}
          </FormScreen>
        </View>
        <View style={{ height: 90 }}>
          <FormScreen onSubmit={press} submitLabel="إنشاء السنة" disabled>
            {null}
          </FormScreen>
        </View>
      </Shown>
      <Shown name="SelectField: loading, failed, empty, empty and searchable">
        <SelectField label="الصف" options={GRADES} onChange={press} loading error="تعذّر التحميل" />
        <SelectField label="الصف" options={GRADES} onChange={press} error="تعذّر الاتصال بالخادم." />
        <SelectField label="الصف" options={[]} onChange={press} />
        <SelectField label="الصف" options={[]} onChange={press} searchable emptyText="لا صفوف بعد" />
      </Shown>
    </>
  );
}
