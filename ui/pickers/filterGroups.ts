/** The groups of one tray have values of different types, hence `any`. */
export interface FilterGroup<Value extends string | null | undefined = any> {
  key: string;
  title: string;
  /** The first one is the default, usually the one that shows everything. */
  options: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
}

export const isActive = ({ options, value }: FilterGroup) => options.length > 0 && options[0]!.value !== value;

export const optionOf = ({ options, value }: FilterGroup) => options.find((option) => option.value === value);

export const reset = (group: FilterGroup) => group.onChange(group.options[0]?.value);
