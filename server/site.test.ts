/** @jest-environment node */
import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gunzipSync } from 'node:zlib';
import { addSite } from './site';
import { testServer } from './testing/people';

const FOREVER = 'public, max-age=31536000, immutable';

test.each([
  ["the institute server's answers", '/api/v1/sections', undefined],
  ['the page, which names the newest scripts', '/', 'no-cache'],
  ['a script', '/js/entry-09f2e3a619f03b1383880cb5535926f3.js', FOREVER],
  ['a file that keeps its name', '/manifest.json', 'no-cache'],
])('%s: packed, and asked for again only when it can have changed', async (_, url, cacheControl) => {
  // Each case writes its own folder, so no case sees the files of another.
  const folder = mkdtempSync(join(tmpdir(), 'site-'));
  // Repeated text packs well, which the last check needs: the unpacked bytes must outnumber the
  // packed ones.
  const content = 'دورفانتا'.repeat(200);
  mkdirSync(join(folder, 'js'));
  for (const file of ['index.html', 'manifest.json', 'js/entry-09f2e3a619f03b1383880cb5535926f3.js']) {
    writeFileSync(join(folder, file), content);
  }
  const { app, signIn } = await testServer();
  // The files must be written before this call, because it reads index.html at once and gives
  // routes only to files that exist.
  await addSite(app, [folder]);
  const { tokens } = await signIn('admin@manara.test');

  const authorization = `Bearer ${tokens.accessToken}`;
  // The raw payload keeps the packed bytes, which decoding to text would damage.
  const { headers, rawPayload } = await app.inject({ url, headers: { authorization, 'accept-encoding': 'gzip' } });

  expect(headers).toMatchObject({ 'content-encoding': 'gzip' });
  // For the API answer the expected value is undefined, which means that the header must be
  // absent.
  expect(headers['cache-control']).toBe(cacheControl);
  expect(gunzipSync(new Uint8Array(rawPayload)).length).toBeGreaterThan(rawPayload.length);
});
