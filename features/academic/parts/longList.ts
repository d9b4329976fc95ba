/** For lists of up to a hundred rows. Drawn a few at a time, they never hold up the scrolling of a cheap phone. */
export const longList = {
  initialNumToRender: 8,
  maxToRenderPerBatch: 2,
  windowSize: 5,
  keyboardShouldPersistTaps: 'handled',
  showsVerticalScrollIndicator: false,
} as const;
