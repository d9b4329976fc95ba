/**
 * Describes form fields as data, a tidying step and an ordered list of rules for each, and checks
 * typed text against them. The factories build rules that see the field's own text and the whole
 * form, so one field can be compared with another.
 */
type Typed = Record<string, string>;
export type Rule = { holds: (text: string, form: Typed) => boolean; message: string };
export type Field = { tidy?: (typed: string) => string; rules: readonly Rule[] };
export type FormRules<Name extends string> = Record<Name, Field>;

export const atLeast = (length: number, message: string): Rule => ({ holds: (text) => text.length >= length, message });
export const atMost = (length: number, message: string): Rule => ({ holds: (text) => text.length <= length, message });
export const matches = (pattern: RegExp, message: string): Rule => ({ holds: (text) => pattern.test(text), message });
export const sameAs = (other: string, message: string): Rule => ({
  holds: (text, form) => text === form[other],
  message,
});
export const notAs = (other: string, message: string): Rule => ({
  holds: (text, form) => text !== form[other],
  message,
});
/** The rule for a field that may stay empty. */
export function orEmpty({ holds, message }: Rule): Rule {
  return { holds: (text, form) => text === '' || holds(text, form), message };
}

export const emailPattern = /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/;

/** The tidied values, and for each invalid field the message of the first rule that it breaks. */
export function checkForm<Name extends string>(rules: FormRules<Name>, typed: Record<Name, string>) {
  const names = Object.keys(rules) as Name[];
  const values = { ...typed };
  // All fields are tidied before any is checked, so a rule such as `sameAs` compares two tidied
  // values.
  for (const name of names) values[name] = rules[name].tidy?.(typed[name]) ?? typed[name];

  const errors: Partial<Record<Name, string>> = {};
  for (const name of names) {
    const broken = rules[name].rules.find((rule) => !rule.holds(values[name], values));
    if (broken) errors[name] = broken.message;
  }
  return { values, errors };
}
