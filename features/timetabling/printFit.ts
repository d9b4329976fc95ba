import { linesOf } from '../../core/text/linesOf';

export const PX_PER_MM = 96 / 25.4;

/** The space that a page leaves for the table, and the sizes of the table's fixed parts, in pixels. */
const PAGE_SPACE = { width: 275 * PX_PER_MM, height: 604 };
const DAY_WIDTH = 78;
const BREAK_WIDTH = 22;
const HEAD_HEIGHT = 50;
const CELL_MARGIN = { width: 8, height: 10 };

/**
 * The lines of a cell: the subject, and the teacher or section below it. `letter` is the width of a letter in the
 * widest font in use.
 */
const LINES = [
  { height: 21, letter: 7.4 },
  { height: 16.1, letter: 5.6 },
];

type Table = {
  rowHeight: number;
  breaks: number;
  /** The texts of each lesson, from top to bottom. */
  rows: [string, string?][][];
};

/**
 * The zoom factor at which the whole table fits on the page, at most 1. It is estimated from the length of the texts,
 * because phones print without running scripts that could measure.
 */
export function zoomToFit({ rowHeight, breaks, rows }: Table): number {
  const heightAt = (zoom: number) => {
    const lessons = PAGE_SPACE.width / zoom - DAY_WIDTH - breaks * BREAK_WIDTH;
    const width = lessons / (rows[0]?.length || 1) - CELL_MARGIN.width;
    const heightOf = (texts: [string, string?]) =>
      texts.reduce<number>((sum, text, index) => {
        const { height, letter } = LINES[index]!;
        return text ? sum + height * linesOf(text, width, (part) => part.length * letter) : sum;
      }, CELL_MARGIN.height);
    const heights = rows.map((row) => Math.max(rowHeight, ...row.map(heightOf)));
    return zoom * heights.reduce((sum, height) => sum + height, HEAD_HEIGHT);
  };
  let zoom = 1;
  while (heightAt(zoom) > PAGE_SPACE.height && zoom > 0.4) zoom -= 0.05;
  return Number(zoom.toFixed(2));
}
