/*
 * Shows people with checkboxes, a bar for selecting all of them, and a button that links the
 * selected ones. The selection is a set of ids kept here, apart from the list, so it outlives
 * changes in the people shown. The caller supplies the people, search field and linking action.
 */
import { type ReactElement, type ReactNode, useState } from 'react';

import { useStableCallback } from '../../../../core/useStableCallback';
import { BottomBar, Button, FailureLine, Screen, SectionLabel } from '../../../../ui';
import { LongList, type Reading } from '../../../../ui/lists';
import { SelectAllBar } from '../SelectAllBar';
import { type Person, PersonCheckbox } from './PersonCheckbox';
import type { Linking } from './useLinking';

interface Props {
  heading: string;
  /** The search field. Selected people stay selected while it filters the list. */
  search?: ReactNode;
  isFiltered?: boolean;
  /** The people are still those of the former search, so they can't be selected all at once. */
  isOld?: boolean;
  query: Reading<unknown>;
  people: Person[];
  /** The noun for the people: "طالب". */
  noun: string;
  empty: ReactElement;
  linking: Linking;
}

/** A list with checkboxes for linking several people at once. */
export function PeopleToLink(props: Props) {
  const { heading, search, isFiltered, isOld, query, people, noun, empty, linking } = props;
  const [ticked, setTicked] = useState<ReadonlySet<string>>(new Set());
  // Disabled people are listed but never enter a bulk selection.
  const linkable = people.filter(({ isOff }) => !isOff).map(({ id }) => id);
  // During a pending search the bar stays visible but has nothing to act on, so people about to
  // vanish from the list can't be ticked in bulk.
  const listed = isOld ? [] : linkable;
  // The length test is needed because "every" is true for an empty array.
  const areAllTicked = listed.length > 0 && listed.every((id) => ticked.has(id));

  // Copies the set, since React ignores a state update with the same object. With a and b ticked
  // and b and c listed, selecting all gives a, b, c; pressing again removes b and c and leaves a.
  const tick = (ids: string[], isTicked: boolean) => {
    const next = new Set(ticked);
    ids.forEach((id) => (isTicked ? next.add(id) : next.delete(id)));
    setTicked(next);
  };
  // Keeps its identity between renders, without which the memoized checkboxes would all render
  // again on each tick.
  const toggle = useStableCallback((id: string) => tick([id], !ticked.has(id)));

  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={query}
        data={people}
        keyOf={({ id }) => id}
        renderItem={(person) => <PersonCheckbox person={person} checked={ticked.has(person.id)} onToggle={toggle} />}
        gap={8}
        empty={empty}
        header={
          <>
            <SectionLabel>{heading}</SectionLabel>
            {search}
            {linkable.length > 0 && (
              <SelectAllBar
                selectedCount={ticked.size}
                actionCount={listed.length}
                allSelected={areAllTicked}
                onToggleAll={() => tick(listed, !areAllTicked)}
                noun={noun}
                filtered={isFiltered}
              />
            )}
          </>
        }
      />
      <BottomBar>
        <FailureLine text={linking.failure} />
        <Button
          label={ticked.size > 0 ? `تزويد المحدَّدين (${ticked.size})` : 'تزويد المحدَّدين'}
          disabled={ticked.size === 0}
          loading={linking.isLinking}
          onPress={() => void linking.link([...ticked])}
        />
      </BottomBar>
    </Screen>
  );
}
