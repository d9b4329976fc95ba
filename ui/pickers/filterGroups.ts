/** The values of one tray's groups differ in type, so the tray takes groups of any. */
export interface FilterGroup<Value extends string | null | undefined = any> {
  key: string;
  title: string;
  /** The first one is the resting choice, as a rule the one that shows everything. */
  options: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
}

export const isActive = ({ options, value }: FilterGroup) => options.length > 0 && options[0]!.value !== value;

export const optionOf = ({ options, value }: FilterGroup) => options.find((option) => option.value === value);

export const reset = (group: FilterGroup) => group.onChange(group.options[0]?.value);
