/*
 * Renders a group with empty and nested children and looks at the resulting tree, for the number
 * of rules and for a group left with no rows.
 */
import { render } from '@testing-library/react-native';

import { GroupCard } from './GroupCard';
import { Row } from './Row';

test('rules stand between rows only, however the rows are wrapped', () => {
  // `bare` leaves out the card and its outline, which would add to the children counted below.
  const { toJSON } = render(
    <GroupCard bare>
      {null}
      <Row title="أ" />
      <>
        {false}
        <>
          <Row title="ب" />
        </>
        <Row title="ج" />
      </>
    </GroupCard>,
  );
  const card = toJSON();
  // Three rows and two rules.
  expect(card && 'children' in card && card.children).toHaveLength(5);
});

test('a card without rows is not drawn', () => {
  const { toJSON } = render(
    <GroupCard>
      {null}
      <>{false}</>
    </GroupCard>,
  );
  expect(toJSON()).toBeNull();
});
