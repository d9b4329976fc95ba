/** How many lines a text takes when wrapped, for printed pages that are laid out before they are rendered. */
export function linesOf(text: string, width: number, widthOf: (part: string) => number): number {
  const space = widthOf(' ');
  let lines = 1;
  let used = 0;
  for (const word of text.split(' ')) {
    const wordWidth = widthOf(word);
    if (used > 0 && used + wordWidth > width) {
      lines += 1;
      used = 0;
    }
    used += wordWidth;
    // A word that is longer than a line is broken.
    for (; used > width; used -= width) lines += 1;
    used += space;
  }
  return lines;
}
