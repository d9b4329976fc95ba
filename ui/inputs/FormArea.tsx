import type { ReactNode } from 'react';

import { TellChosen, useChoices } from '../../core/unsavedForms';

/** Holds the fields of a form, so that what is chosen there counts as unsaved. Typed text does so everywhere. */
export const FormArea = ({ children }: { children: ReactNode }) => (
  <TellChosen value={useChoices()}>{children}</TellChosen>
);
