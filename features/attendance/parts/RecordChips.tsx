/*
 * Offers loaded records as chips inside a form field. `choicesOf` combines the query with the
 * records: its options become chips, and the rest of its result drives `ReadChoices` around them.
 */
import { FieldFrame } from '../../../ui/inputs';
import { ChoiceChips, choicesOf, ReadChoices } from '../../../ui/formkit';
import { Text, theme } from '../../../ui';

interface Props {
  label: string;
  /**
   * Derived from `choicesOf`, so the accepted query type follows that function.
   */
  query: Parameters<typeof choicesOf>[0];
  records: readonly { id: string; name: string }[];
  value: string | undefined;
  onChange: (id: string) => void;
  emptyText: string;
  testID?: string;
}

/** Selects one of the loaded grades or sections, which are all shown as chips. */
export function RecordChips({ label, query, records, value, onChange, emptyText, testID }: Props) {
  // Empty options show `emptyText` in place of the chips. Inside the map below, `label` is the
  // option's own and hides the field's.
  const { options, ...reading } = choicesOf(query, records);
  return (
    <FieldFrame kind="form" label={label}>
      <ReadChoices {...reading}>
        {options.length > 0 ? (
          <ChoiceChips
            label={label}
            stretch
            options={options.map(({ id, label }) => ({ key: id, label }))}
            value={value}
            onChange={onChange}
            testID={testID}
          />
        ) : (
          <Text style={{ color: theme().ink2 }}>{emptyText}</Text>
        )}
      </ReadChoices>
    </FieldFrame>
  );
}
