import { CanceledError } from 'axios';

import { createQueue } from '../queue';
import { shownUserId } from '../session/store';

/**
 * Sends writes of one kind one after the other. On a poor line, what was saved in a form that is closed by now could
 * otherwise arrive after its correction, and replace it. The `scope` of a mutation would hold back all that `useWrite`
 * does, which has to know where the person was when they saved.
 *
 * `update` brings the input up to date when its turn has come.
 */
export function inTurn<Input, Result>(
  write: (input: Input) => Promise<Result>,
  update: (input: Input) => Input | Promise<Input> = (input) => input,
) {
  const turns = createQueue();
  return (input: Input) => {
    const writerId = shownUserId();
    return turns.run(async () => {
      const latest = await update(input);
      // Another person may have signed in meanwhile, and it would be sent in their name.
      if (shownUserId() !== writerId) throw new CanceledError();
      return write(latest);
    });
  };
}
