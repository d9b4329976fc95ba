import { memo } from 'react';

import { GroupItem, KitBadge, Row, SelectionCheckbox } from '../../../../ui';

export interface Person {
  id: string;
  name: string;
  details?: string | null;
  /** People whose account is disabled can't be linked. */
  isOff?: boolean;
}

interface Props {
  person: Person;
  checked: boolean;
  onToggle: (id: string) => void;
}

/** Memoized, so that selecting one person doesn't re-render the others. */
export const PersonCheckbox = memo(function PersonCheckbox({ person, checked, onToggle }: Props) {
  const { id, name, details, isOff } = person;
  return (
    <GroupItem index={0} count={1}>
      {isOff ? (
        <Row title={name} subtitle={details} trailing={<KitBadge label="معطَّل" />} />
      ) : (
        <Row
          title={name}
          subtitle={details}
          leading={<SelectionCheckbox checked={checked} />}
          checked={checked}
          onPress={() => onToggle(id)}
        />
      )}
    </GroupItem>
  );
});
