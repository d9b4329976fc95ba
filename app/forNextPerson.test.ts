/*
 * Builds small navigation states by hand and checks which screens the next person gets, in what
 * order, without which keys, and which one is in front.
 */
import type { NavigationState } from '@react-navigation/native';

import { forNextPerson } from './forNextPerson';

/**
 * The last route is active by default, as in a stack. A stale of false marks the state as
 * complete; a nested state without it would not be carried over.
 */
const navigator = (type: string, routeNames: string[], routes: object[], index = routes.length - 1) =>
  ({ key: type, stale: false, type, routeNames, routes, index }) as NavigationState;

const child = { key: 'a', name: 'StudentTabs', params: { studentId: 'student-2' } };
const account = { key: 'b', name: 'AccountProfile' };

// StudentTabs has params and is dropped in both cases. In the second, that leaves AccountProfile
// alone, so Children, the first of the route names, is put before it. The index is then 1, the
// last of two.
test.each([
  ['above the list of children', [{ key: 'c', name: 'Children' }, child, account]],
  ['above the tabs of an only child', [child, account]],
])('screens about a child of the former guardian close %s', (_, routes) => {
  const next = forNextPerson(navigator('stack', ['Children', 'StudentTabs', 'AccountProfile'], routes));
  expect(next.routes.map(({ name }) => name)).toEqual(['Children', 'AccountProfile']);
  expect(next.index).toBe(1);
});

// OfficeIndex is added in front and AccountProfile is copied without its key b, so neither has one
// and both mount afresh.
test('screens that stay open lose their route key, and with it the text that the former person typed', () => {
  const next = forNextPerson(navigator('stack', ['OfficeIndex', 'AccountProfile'], [account]));
  expect(next.routes.map(({ key }) => key)).toEqual([undefined, undefined]);
});

test('the active tab stays selected, and records that are open in other tabs close', () => {
  const people = navigator(
    'stack',
    ['People', 'UserDetail'],
    [
      { key: 'd', name: 'People' },
      { key: 'e', name: 'UserDetail', params: { user: {} } },
    ],
  );
  const office = navigator('stack', ['OfficeIndex', 'AccountProfile'], [{ key: 'f', name: 'OfficeIndex' }, account]);
  // Office has params of its own, yet stays: tabs are never dropped, as the index counts on their
  // positions. Inside People, a stack, UserDetail goes because of its params.
  const tabs = [
    { key: 'g', name: 'People', state: people },
    { key: 'h', name: 'Office', params: { screen: 'AccountProfile' }, state: office },
  ];
  const next = forNextPerson(navigator('tab', ['People', 'Office'], tabs));
  expect(next.index).toBe(1);
  expect(next.routes.map((tab) => tab.state?.routes.map(({ name }) => name))).toEqual([
    ['People'],
    ['OfficeIndex', 'AccountProfile'],
  ]);
});
