import { useState } from 'react';

import { TextLink } from '../../../../ui';
import { SelectField, TextField } from '../../../../ui/formkit';
import type { Subject } from '../../records';
import { generateUniqueSubjectCode, SUBJECT_CATALOG } from './subjectCodes';

type Named = Pick<Subject, 'name' | 'code'>;

interface Props extends Named {
  /** Undefined for a new subject. */
  subject?: Subject;
  usedCodes: string[];
  onChange: (named: Named) => void;
}

/**
 * Sets a subject's name and code together. Both come from the curriculum, or the code is generated from a typed name.
 */
export function SubjectNameField({ subject, usedCodes, name, code, onChange }: Props) {
  const [isFree, setIsFree] = useState(false);
  const switchTo = (free: boolean) => {
    setIsFree(free);
    onChange({ name: '', code: '' });
  };

  if (isFree) {
    const takenCodes = [...usedCodes, ...SUBJECT_CATALOG.map((entry) => entry.code)];
    const rename = (text: string) =>
      onChange({ name: text, code: text.trim() && generateUniqueSubjectCode(text, takenCodes) });
    return (
      <>
        <TextField label="الاسم" value={name} onChangeText={rename} />
        <TextLink label="أو اختر من قائمة المواد المعتمدة" onPress={() => switchTo(false)} />
      </>
    );
  }

  const choices = subject ? catalogWith(subject) : unusedEntries(usedCodes, code);
  const choose = (chosenCode: string) => {
    const chosen = choices.find((entry) => entry.code === chosenCode);
    if (chosen) onChange({ name: chosen.name, code: chosen.code });
  };
  return (
    <>
      <SelectField
        label="الاسم"
        searchable
        options={choices.map((entry) => ({ id: entry.code, label: entry.name }))}
        value={code}
        onChange={choose}
        emptyText="كل مواد النظام مضافة أصلاً"
      />
      {!subject && <TextLink label="مادة غير موجودة بالقائمة؟ اكتب اسمها يدوياً" onPress={() => switchTo(true)} />}
    </>
  );
}

/** Includes the chosen entry: after saving, its code is in use while the form is still closing. */
const unusedEntries = (usedCodes: string[], chosenCode: string) =>
  SUBJECT_CATALOG.filter(({ code }) => code === chosenCode || !usedCodes.includes(code));

/** A subject that isn't in the curriculum can keep its name. */
const catalogWith = (subject: Named): Named[] =>
  SUBJECT_CATALOG.some(({ code }) => code === subject.code) ? SUBJECT_CATALOG : [subject, ...SUBJECT_CATALOG];
