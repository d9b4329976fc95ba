import { useCallback, useRef, useState } from 'react';

import { useOneAtATime } from '../../core/useOneAtATime';
import { takeBack } from '../../core/writes/news';
import { checkForm, type FormRules } from './formRules';

type Options<Name extends string> = {
  rules: FormRules<Name>;
  /** Initial values; the other fields start empty. */
  initial?: Partial<Record<Name, string>>;
  /** Called with the tidied values once every rule holds. */
  send: (values: Record<Name, string>) => Promise<unknown>;
  /** The error message to show when `send` fails. */
  failureText: (failure: unknown) => string;
};

/** The state of a form with text fields. Validation errors show from the first submit on. */
export function useForm<Name extends string>({ rules, initial, send, failureText }: Options<Name>) {
  const [typed, setTyped] = useState(
    () => ({ ...Object.fromEntries(Object.keys(rules).map((name) => [name, ''])), ...initial }) as Record<Name, string>,
  );
  const [tried, setTried] = useState(false);
  const [failure, setFailure] = useState<string | null>(null);
  const lastReason = useRef<unknown>(undefined);
  const { values, errors } = checkForm(rules, typed);
  const shownErrors: typeof errors = tried ? errors : {};

  const [submit, sending] = useOneAtATime(async () => {
    setTried(true);
    setFailure(null);
    if (Object.keys(errors).length > 0) return;
    takeBack(lastReason.current);
    await send(values).catch((reason: unknown) => {
      lastReason.current = reason;
      setFailure(failureText(reason));
    });
  });

  const fill = useCallback((name: Name, text: string) => setTyped((now) => ({ ...now, [name]: text })), []);
  const fillIfEmpty = useCallback(
    (name: Name, text: string) => setTyped((now) => (now[name] ? now : { ...now, [name]: text })),
    [],
  );
  /** Props that make a text field a controlled input of this form. */
  const field = (name: Name) => ({
    value: typed[name],
    onChangeText: (text: string) => fill(name, text),
    error: shownErrors[name],
  });

  return { typed, field, fill, fillIfEmpty, errors: shownErrors, failure, setFailure, sending, submit };
}
