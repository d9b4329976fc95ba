/*
 * Tests which state `Loaded` shows for a query, and how `allOf` merges several readings into one.
 * `reading` starts from a read still under way, and each test overrides only the fields it is
 * about.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { Loaded } from './Loaded';
import { allOf, type Reading } from './reading';

const failure = new Error('down');
/**
 * All readings share this mock, so the one call expected below counts the presses on any of them.
 */
const refetch = jest.fn(async () => undefined);
const reading = (state: Partial<Reading<string[]>>): Reading<string[]> => ({
  data: undefined,
  error: null,
  refetch,
  ...state,
});

/**
 * `screen` follows the latest render, so each step queries only the tree it has just shown.
 */
const show = (query: Reading<string[]>) =>
  render(
    <Loaded query={query} empty={<Text>لا طلاب</Text>}>
      {(names) => <Text>{names.join('، ')}</Text>}
    </Loaded>,
  );
const retry = () => screen.queryByRole('button', { name: 'إعادة المحاولة' });

it('never takes a read that failed for one that found nothing, and keeps what was on show', () => {
  show(reading({}));
  expect(screen.getByLabelText('جارٍ التحميل')).toBeOnTheScreen();

  show(reading({ error: failure }));
  expect(screen.queryByText('لا طلاب')).toBeNull();
  fireEvent.press(retry()!);
  expect(refetch).toHaveBeenCalledTimes(1);

  // Data together with an error is a failed refetch: the old name stays beside the retry button.
  show(reading({ data: ['أحمد'], error: failure }));
  expect(screen.getByText('أحمد')).toBeOnTheScreen();
  expect(retry()).toBeOnTheScreen();

  show(reading({ data: [] }));
  expect(screen.getByText('لا طلاب')).toBeOnTheScreen();
  expect(retry()).toBeNull();
});

it('has brought several reads when the last one has answered, and fails with any of them', () => {
  const grades = reading({ data: ['التاسع'] });
  expect(allOf({ grades, sections: reading({}) })).toMatchObject({ data: undefined, error: null });
  expect(allOf({ grades, sections: reading({ error: failure }) })).toMatchObject({ data: undefined, error: failure });
  // An empty array counts as an answer; only `undefined` means still waiting.
  expect(allOf({ grades, sections: reading({ data: [] }) }).data).toEqual({ grades: ['التاسع'], sections: [] });
});
