/*
 * Pairs an info button with the help sheet that it opens, and holds whether that sheet is open.
 */
import { useState } from 'react';

import { IconButton } from '../board';
import type { HelpEntry } from './help';
import { HelpModal } from './HelpModal';

export function InfoAction(help: HelpEntry) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <IconButton icon="info" accessibilityLabel="كيف تُستخدم هذه الشاشة؟" onPress={() => setOpen(true)} />
      <HelpModal {...help} visible={open} onClose={() => setOpen(false)} />
    </>
  );
}
