/** To two decimals, halves upward: how percentages are worked out. */
export const toHundredths = (value: number) => Math.round(value * 100) / 100;
