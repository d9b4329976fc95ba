/*
 * Checks which choices count as an unsaved form. Each case renders one control in a page, operates
 * it, and compares `hasUnsavedForm()` before and after.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Fragment } from 'react';

import { renderInApp } from '../../core/testing';
import { hasUnsavedForm } from '../../core/unsavedForms';
import { Chip, ChipScroller, PlatformSwitch } from '../board';
import { KeyboardAwareScreen } from './KeyboardAwareScreen';

const SectionChip = () => <Chip label="section" onPress={() => {}} />;
const VisibleSwitch = () => <PlatformSwitch label="visible" value={false} onChange={() => {}} />;
/**
 * The same chip as in the first case, but inside a `ChipScroller`, where pressing it must not
 * count although a form surrounds it.
 */
const GradeRow = () => (
  <ChipScroller>
    <SectionChip />
  </ChipScroller>
);

// `Fragment` stands for a page without a `FormArea`, so the last case shows that a chip alone
// reports nothing.
test.each([
  ['a chip in a form', KeyboardAwareScreen, SectionChip, true],
  ['a switch in a form', KeyboardAwareScreen, VisibleSwitch, true],
  ['a chip over a form that chooses what it shows', KeyboardAwareScreen, GradeRow, false],
  ["a list's filter", Fragment, SectionChip, false],
])('whether %s leaves something unsaved', (_, Page, Control, isUnsaved) => {
  renderInApp(
    <Page>
      <Control />
    </Page>,
  );
  // Rendering alone must not count, or the check after the press would prove nothing.
  expect(hasUnsavedForm()).toBe(false);
  // The switch is operated by its `valueChange` event and found by its label, the chip by a press
  // on its text.
  if (Control === VisibleSwitch) fireEvent(screen.getByLabelText('visible'), 'valueChange', true);
  else fireEvent.press(screen.getByText('section'));
  expect(hasUnsavedForm()).toBe(isUnsaved);
});
