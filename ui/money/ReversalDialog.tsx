import { type ComponentProps, useState } from 'react';

import { useAttempt } from '../../core/useAttempt';
import { ReasonDialog } from './ReasonDialog';

type Dialog = ComponentProps<typeof ReasonDialog>;

interface Props extends Pick<
  Dialog,
  'visible' | 'title' | 'text' | 'placeholder' | 'confirmLabel' | 'busyLabel' | 'onClose' | 'testID'
> {
  reverse: (reason: string) => Promise<unknown>;
}

/** Takes money back for a written reason. If that fails, the dialog stays open and shows the error. */
export function ReversalDialog({ reverse, onClose, ...dialog }: Props) {
  const [reason, setReason] = useState('');
  const [confirm, busy, failure] = useAttempt(async () => {
    await reverse(reason.trim());
    onClose();
    setReason('');
  });
  return (
    <ReasonDialog
      {...dialog}
      reason={reason}
      onChangeReason={setReason}
      failure={failure}
      busy={busy}
      onConfirm={() => void confirm()}
      onClose={onClose}
    />
  );
}
