import { useContext } from 'react';

import { TellChosen } from '../../core/unsavedForms';
import type { PressProps } from './pressProps';

/** What a press does. One that chooses something, which screen readers know by its state, changes the form around it. */
export function useChoosing(
  onPress: PressProps['onPress'],
  { 'aria-checked': checked, 'aria-selected': selected }: PressProps,
) {
  const tellChosen = useContext(TellChosen);
  if (!onPress || (checked ?? selected) === undefined) return onPress;
  return () => {
    tellChosen();
    onPress();
  };
}
