/** Halves go up, where `toFixed` makes 1.4 of 1.45. */
export const toTenths = (value: number) => Math.round(value * 10) / 10;

/** To cents, for amounts; percentages are worked out like this too. */
export const toHundredths = (value: number) => Math.round(value * 100) / 100;
