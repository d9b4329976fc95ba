import { useState } from 'react';

import { TextLink } from '../../../../ui';
import { SelectField, TextField } from '../../../../ui/formkit';
import type { Subject } from '../../records';
import { generateUniqueSubjectCode, SUBJECT_CATALOG } from './subjectCodes';

type Named = Pick<Subject, 'name' | 'code'>;

interface Props extends Named {
  /** The subject that is being changed. */
  subject?: Subject;
  usedCodes: string[];
  onChange: (named: Named) => void;
}

/** A name brings its code along: from the curriculum or, for a new subject outside it, made from what is typed. */
export function SubjectName({ subject, usedCodes, name, code, onChange }: Props) {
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

/** The chosen one stays while the form closes, when it has just been saved and so is used. */
const unusedEntries = (usedCodes: string[], chosenCode: string) =>
  SUBJECT_CATALOG.filter(({ code }) => code === chosenCode || !usedCodes.includes(code));

/** A subject outside the curriculum can keep its own name. */
const catalogWith = (subject: Named): Named[] =>
  SUBJECT_CATALOG.some(({ code }) => code === subject.code) ? SUBJECT_CATALOG : [subject, ...SUBJECT_CATALOG];
