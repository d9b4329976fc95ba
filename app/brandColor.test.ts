/*
 * Checks which source of the brand colour wins. Each row of the table lays a few fields over a
 * common base, a signed-in person about whom nothing else is known, and names the colour expected
 * from that.
 */
import type { Institute } from '../core/institute/records';
import type { SavedAccount } from '../core/session/records';
import { brandColorInForce } from './brandColor';

/**
 * The code matches the saved account's tenantCode, which the last fallback compares. The colour
 * differs from the remembered #7a1f3d, so a result shows which source it came from.
 */
const chosen: Institute = { code: 'alnoor', name: 'معهد النور', logoPath: null, brandColor: '#1d4ed8' };
const account: SavedAccount = {
  userId: 'teacher',
  tenantId: 'tenant-alnoor',
  tenantCode: 'alnoor',
  fullName: 'سلمى حداد',
  role: 'TEACHER',
  phone: null,
  email: null,
};
const nothing = {
  signedIn: true,
  profile: undefined,
  account: undefined,
  institute: null,
  browsingCode: false,
  brandCache: {},
};

describe('the brand colour in force', () => {
  // The rows follow the order of the checks in the function. Null as a profile's or remembered
  // colour ends the search, while a missing entry lets it go on to the chosen institute.
  it.each([
    ['signed out: the chosen institute', { signedIn: false, institute: chosen }, '#1d4ed8'],
    ['changing the institute: none', { signedIn: false, institute: chosen, browsingCode: true }, null],
    [
      'signed in to an institute without a colour: none, whatever is remembered',
      {
        profile: { ...chosen, id: 'tenant-alnoor', brandColor: null },
        account,
        institute: chosen,
        brandCache: { 'tenant-alnoor': '#7a1f3d' },
      },
      null,
    ],
    ['before the profile: the remembered one', { account, brandCache: { 'tenant-alnoor': '#7a1f3d' } }, '#7a1f3d'],
    [
      'remembered to have none: not the chosen institute',
      { account, institute: chosen, brandCache: { 'tenant-alnoor': null } },
      null,
    ],
    ['nothing remembered: the chosen institute when it is the same', { account, institute: chosen }, '#1d4ed8'],
    ['another institute chosen: none', { account, institute: { ...chosen, code: 'amal' } }, null],
    ['signed in without a saved account: none', { institute: chosen }, null],
  ])('%s', (_, situation, color) => {
    // toBe tells null from undefined, so a situation without a colour has to give exactly null.
    expect(brandColorInForce({ ...nothing, ...situation })).toBe(color);
  });
});
