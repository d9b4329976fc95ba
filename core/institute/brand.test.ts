/*
 * Checks the fallbacks for an institute's colours and initial.
 */
import { brandPalette, DORVANTA_PALETTE, instituteInitial } from './brand';

test('an institute without a usable colour or name still has something to show', () => {
  // A colour without its `#` is refused, while spaces and capitals are evened out first.
  expect(brandPalette('1d4ed8')).toEqual(DORVANTA_PALETTE);
  expect(brandPalette(' #1D4ED8 ').base).not.toBe(DORVANTA_PALETTE.base);
  expect(['  ', null, ' معهد'].map(instituteInitial)).toEqual(['؟', '؟', 'م']);
});
