/*
 * Checks that `readSession` pairs an account's id with that account's own token, whether the read
 * starts during a change or before it.
 */
import * as SecureStore from 'expo-secure-store';

import { setItem } from '../storage/secureStorage';
import { setActiveAccountId } from './accounts';
import { changeSession, readSession } from './changes';
import { startWithNewPhone } from './testing';
import { ACCESS_TOKEN_KEY } from './tokens';

startWithNewPhone();

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/**
 * The pause leaves the new id beside the old token for 10 ms, the mixture that a read must not
 * return.
 */
async function takeOver(userId: string) {
  await setActiveAccountId(userId);
  await wait(10);
  await setItem(ACCESS_TOKEN_KEY, `token of ${userId}`);
}

describe('whoever is active is read with their own token', () => {
  beforeEach(() => changeSession(() => takeOver('first')));

  test('while another is taking over', async () => {
    void changeSession(() => takeOver('second'));
    await wait(5);
    expect(await readSession()).toEqual({ accountId: 'second', accessToken: 'token of second' });
  });

  test('when another takes over between the two reads', async () => {
    const { getItemAsync } = jest.mocked(SecureStore);
    const read = getItemAsync.getMockImplementation()!;
    const readLate = (key: string) => wait(30).then(() => read(key));
    // The id is read at once and the token 30 ms later, while `second` can have its token stored
    // after about 15 ms: a single pass could return `first` with the token of `second`.
    getItemAsync.mockImplementationOnce(read).mockImplementationOnce(readLate);

    const session = readSession();
    await wait(5);
    await changeSession(() => takeOver('second'));

    expect(await session).toEqual({ accountId: 'second', accessToken: 'token of second' });
  });
});
