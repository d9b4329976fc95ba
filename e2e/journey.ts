import { delimiter } from 'node:path';

import { type APIRequestContext, type BrowserContext, expect, type Page, test as base } from '@playwright/test';

import { startInstitute } from '../scripts/institute.mjs';
import { watchAccessibility } from './accessibility';

export { expect };

/** A Monday in the middle of the first term, when every class is at school. */
export const SCHOOL_DAY = '2026-10-12T08:30:00+03:00';

type LoggedRequest = { method: string; path: string; query: unknown; body?: unknown; status: number | null };

type Refusal = { status: number; message?: string; headers?: Record<string, string>; nth?: number };

/** The sample server's controls for tests. */
export class Institute {
  constructor(private readonly request: APIRequestContext) {}

  private step = (name: string, data: object) => this.request.post(`/__control/${name}`, { data });

  reset = () => this.step('reset', { now: SCHOOL_DAY });
  setClock = (now: string) => this.step('clock', { now });
  endSessionsOf = (userId: string) => this.step('revoke', { userId });
  /** Simulates a reading of a gate device. */
  readFinger = (reading: { deviceId: string; pin: string }) => this.step('reading', reading);
  /** Handles the next matching request, but drops the connection before the answer. */
  loseAnswer = (method: string, path: string) => this.step('fault', { method, path, loseAnswer: true });
  /** Answers the next matching request, or the `nth` one, with an error. */
  refuse = (method: string, path: string, refusal: Refusal) => this.step('fault', { method, path, ...refusal });
  /** Delays the next matching request. */
  slowDown = (method: string, path: string, delayMs: number) => this.step('fault', { method, path, delayMs });
  /** The newest code that was sent by mail. */
  mailedCode = async (): Promise<string> => (await (await this.request.get('/__control/outbox')).json()).at(-1).code;
  requests = async (): Promise<LoggedRequest[]> => (await this.request.get('/__control/requests')).json();
}

type PerTest = {
  institute: Institute;
  /** A further phone, on which nobody has signed in. */
  openPhone: () => Promise<Page>;
};
type PerWorker = { address: string };

async function prepare(page: Page) {
  await page.clock.install({ time: SCHOOL_DAY });
  await watchAccessibility(page);
}

/** Every worker has a server of its own, so that no journey meets the data of another. */
export const test = base.extend<PerTest, PerWorker>({
  address: [
    // eslint-disable-next-line no-empty-pattern
    async ({}, provide) => {
      const { address, stop } = await startInstitute(...process.env.BUILDS!.split(delimiter));
      await provide(address);
      stop();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ address }, provide) => provide(address),
  institute: [
    async ({ request }, provide) => {
      const institute = new Institute(request);
      await institute.reset();
      await provide(institute);
    },
    { auto: true },
  ],
  page: async ({ page }, provide) => {
    await prepare(page);
    await provide(page);
  },
  openPhone: async ({ browser, contextOptions }, provide) => {
    const phones: BrowserContext[] = [];
    await provide(async () => {
      const phone = await browser.newContext(contextOptions);
      phones.push(phone);
      const page = await phone.newPage();
      await prepare(page);
      return page;
    });
    await Promise.all(phones.map((phone) => phone.close()));
  },
});

/** Lets the next such request through and cuts the line before its answer; unlike a broken one, it isn't sent again. */
export const cutAnswer = (page: Page, url: string) =>
  page.route(url, (route) => route.fetch().then(() => route.abort()), { times: 1 });

export async function enterInstitute(page: Page, code: string) {
  await page.goto('/');
  await page.getByTestId('tenant-code-input').fill(code);
  await page.getByTestId('tenant-code-submit').click();
}

/** Fills in the sign-in form, with the institute already chosen. */
export async function logIn(page: Page, email: string, password = 'sample-pass') {
  await page.getByTestId('login-identifier').fill(email);
  await page.getByTestId('login-password').fill(password);
  await page.getByTestId('login-submit').click();
}

/** From the first screen of a new phone; an address such as "teacher@alnoor.test" names the institute too. */
export async function signIn(page: Page, email: string, password?: string) {
  await enterInstitute(page, /@(\w+)/.exec(email)![1]!);
  await logIn(page, email, password);
}
