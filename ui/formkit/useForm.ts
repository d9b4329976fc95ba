import { useCallback, useState } from 'react';

import { useOneAtATime } from '../../core/useOneAtATime';
import { checkForm, type FormRules } from './formRules';

type Options<Name extends string> = {
  rules: FormRules<Name>;
  /** What the fields start with, when not empty. */
  initial?: Partial<Record<Name, string>>;
  /** Gets the tidied values, once no rule is broken. */
  send: (values: Record<Name, string>) => Promise<unknown>;
  /** What the form says when `send` fails. */
  failureText: (failure: unknown) => string;
};

/** A form of texts; from the first try to send it on, each field says which rule it breaks. */
export function useForm<Name extends string>({ rules, initial, send, failureText }: Options<Name>) {
  const [typed, setTyped] = useState(
    () => ({ ...Object.fromEntries(Object.keys(rules).map((name) => [name, ''])), ...initial }) as Record<Name, string>,
  );
  const [tried, setTried] = useState(false);
  const [failure, setFailure] = useState<string | null>(null);
  const { values, errors } = checkForm(rules, typed);
  const shownErrors: typeof errors = tried ? errors : {};

  const [submit, sending] = useOneAtATime(async () => {
    setTried(true);
    setFailure(null);
    if (Object.keys(errors).length > 0) return;
    await send(values).catch((reason: unknown) => setFailure(failureText(reason)));
  });

  const fill = useCallback((name: Name, text: string) => setTyped((now) => ({ ...now, [name]: text })), []);
  const fillIfEmpty = useCallback(
    (name: Name, text: string) => setTyped((now) => (now[name] ? now : { ...now, [name]: text })),
    [],
  );
  /** What a text field needs to belong to this form. */
  const field = (name: Name) => ({
    value: typed[name],
    onChangeText: (text: string) => fill(name, text),
    error: shownErrors[name],
  });

  return { typed, field, fill, fillIfEmpty, errors: shownErrors, failure, setFailure, sending, submit };
}
