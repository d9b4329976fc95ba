import { useQueryClient } from '@tanstack/react-query';
import { useRef, useState } from 'react';

import { cacheRoots } from '../../core/cacheRoots';
import { getErrorMessage, getErrorStatus } from '../../core/http/errors';
import { useOneAtATime } from '../../core/useOneAtATime';
import { showAppAlert } from '../../ui';

/** Why nothing was sent, in the words that the person reads. */
export class NotSent extends Error {}

interface Write<Input> {
  /** Whom it is for, where the input doesn't say so. */
  teacherId?: string;
  write: (input: Input) => Promise<unknown>;
  /** Reads anew whether the server already has one just like it. */
  hasTwin: (input: Input) => Promise<boolean>;
  /** It was there already when the person says so. */
  onDone: (input: Input, wasThere: boolean) => void;
}

/** For whoever leaves the form before the answer, and fills in the same once more. */
const unanswered = new Map<string, 'under way' | 'lost'>();

/**
 * Records what could equally well be there twice. When an answer got lost, nobody but the person knows whether the same
 * one is meant again: the next press looks first, and asks.
 */
export function useCarefulWrite<Input>({ teacherId, write, hasTwin, onDone }: Write<Input>) {
  const [failure, setFailure] = useState<string>();
  const mayHaveArrived = useRef(false);
  const cache = useQueryClient();
  const [send, sending] = useOneAtATime(async (input: Input, isAnother: boolean) => {
    setFailure(undefined);
    const sent = JSON.stringify([teacherId, input]);
    const former = unanswered.get(sent);
    if (former === 'under way') {
      mayHaveArrived.current = true;
      setFailure('ما زال هذا نفسه قيد الإرسال من محاولة سابقة — انتظر لحظة ثم أعد المحاولة.');
      return;
    }
    const finish = (wasThere: boolean) => {
      mayHaveArrived.current = false;
      unanswered.delete(sent);
      onDone(input, wasThere);
    };
    try {
      if ((mayHaveArrived.current || former) && !isAnother && (await hasTwin(input))) {
        ask(
          () => {
            // The screens may not have heard of it yet either.
            void cache.invalidateQueries({ queryKey: cacheRoots.finance });
            finish(true);
          },
          () => void send(input, true),
        );
        return;
      }
      unanswered.set(sent, 'under way');
      await write(input);
    } catch (error) {
      const isUnsent = error instanceof NotSent;
      const isLost = !isUnsent && getErrorStatus(error) === undefined;
      mayHaveArrived.current ||= isLost;
      if (isLost || former) unanswered.set(sent, 'lost');
      else unanswered.delete(sent);
      setFailure(isUnsent ? error.message : getErrorMessage(error));
      return;
    }
    finish(false);
  });
  return { save: (input: Input) => send(input, false), sending, failure };
}

const ask = (isSame: () => void, isAnother: () => void) =>
  showAppAlert('ربما سُجِّل من قبل', 'انقطع الاتصال في المحاولة السابقة، ويوجد سجل مطابق لما كتبته. هل هو نفسه؟', [
    { text: 'هو نفسه', style: 'cancel', onPress: isSame },
    { text: 'سجّل آخر', onPress: isAnother },
  ]);
