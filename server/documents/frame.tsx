import path from 'node:path';
import { Document, Font, Image, Page, renderToBuffer, StyleSheet, Text, View } from '@react-pdf/renderer';
import { Children, cloneElement, Fragment, isValidElement, type ReactElement, type ReactNode } from 'react';
import { formatChalkDate } from '../../core/dates';
import { linesOf } from '../../core/text/linesOf';
import { paletteFromBrand } from '../../core/theme/looks';
import type { Institute } from '../institute';

// The Arabic face lacks Latin letters such as Ş and Ğ.
const FACES = { IBMPlexSansArabic: 'ibm-plex-sans-arabic', IBMPlexSans: 'ibm-plex-sans' };
for (const [family, folder] of Object.entries(FACES)) {
  const face = (name: string) => require.resolve(`@expo-google-fonts/${folder}/${name}/${family}_${name}.ttf`);
  Font.register({ family, fonts: [{ src: face('400Regular') }, { src: face('700Bold'), fontWeight: 700 }] });
}
/** More than any word or amount has, which must stay whole: only a web address is that long. */
const LONG_WORD = 20;
// Lines may break anywhere in a web address, without a hyphen. Otherwise they break at spaces only.
Font.registerHyphenationCallback((word) =>
  word.length > LONG_WORD ? [...word].map((letter) => ({ string: letter, hyphen: null })) : [word],
);
/** The library's infinite penalty, which forbids a break. Without it, one could fall where a word changes its font. */
const NO_HYPHENS = 10_000;

const TEXT_FONT = { fontFamily: 'IBMPlexSansArabic' };

const INK = '#1d2226';
const FAINT = '#666d74';

/** The height in points that an A4 page leaves for its content. */
const ROOM = 671;
const LINE_HEIGHT = 15;
const ROW_PADDING = 6.5;
const HEADING_MARGIN = 17;
const CELL_PADDING = 5;
const TEXT_SIZE = 10;
const PAGE_WIDTH = 523;

/** What a document is called, and what it covers. */
type Heading = { title: string; about: string };

/**
 * Renders a PDF. Every sheet has the institute's logo and name, the heading, the date and the page number. Each of the
 * `pages` starts on a new sheet and may take several.
 */
export async function pdfOf(
  { profile, clock }: Pick<Institute, 'profile' | 'clock'>,
  { title, about }: Heading,
  pages: ReactElement[],
): Promise<Buffer> {
  await Font.load(TEXT_FONT);
  const { primary } = paletteFromBrand(profile.brandColor);
  const logo = profile.logoPath && path.join(__dirname, '../logos', path.basename(profile.logoPath));
  return renderToBuffer(
    <Document title={title} author={profile.name} language="ar">
      {pages.flatMap(sheetsOf).map((content, index) => (
        <Page key={index} size="A4" style={styles.page}>
          <View fixed style={[styles.head, { borderBottomColor: primary }]}>
            {logo && <Image src={logo} style={styles.logo} />}
            <View style={styles.words}>
              <Line kind="note">{profile.name}</Line>
              <Line kind="title">{title}</Line>
              <Line kind="note">{about}</Line>
            </View>
            <View style={styles.day}>
              <Line kind="note">{formatChalkDate(clock.today())}</Line>
            </View>
          </View>
          {content}
          <Text
            fixed
            style={styles.number}
            render={({ pageNumber, totalPages }) => `صفحة ${pageNumber} من ${totalPages}`}
          />
        </Page>
      ))}
    </Document>,
  );
}

interface LineProps {
  children: string | number | (string | number)[];
  kind?: 'title' | 'heading' | 'strong' | 'note';
}

export const Line = ({ children, kind }: LineProps) => (
  <Text hyphenationPenalty={NO_HYPHENS} style={[styles.line, kind ? styles[kind] : {}]}>
    {inOrder([children].flat().join(''))}
  </Text>
);

interface TableProps {
  /** From right to left. `share` is the relative width. Without any title the table has no header. */
  columns: { title?: string; share?: number }[];
  rows: (string | number)[][];
}

export function Table({ columns, rows }: TableProps) {
  const row = (cells: (string | number)[], kind?: LineProps['kind']) =>
    cells.map((cell, index) => (
      <View key={index} style={[styles.cell, { flexGrow: columns[index]?.share ?? 1 }]}>
        <Line kind={kind}>{cell}</Line>
      </View>
    ));
  return (
    <View style={styles.table}>
      {hasHead(columns) && (
        <View style={[styles.row, styles.titles]}>
          {row(
            columns.map(({ title = '' }) => title),
            'strong',
          )}
        </View>
      )}
      {rows.map((cells, index) => (
        <View key={index} wrap={false} style={styles.row}>
          {row(cells)}
        </View>
      ))}
    </View>
  );
}

const hasHead = (columns: TableProps['columns']) => columns.some(({ title }) => title);

const isTable = (block: ReactNode) => isValidElement<TableProps>(block) && block.type === Table;

/**
 * Splits a long table into one for each sheet. The library could do that, but lays out all remaining rows again for
 * each sheet: 600 rows would take ten seconds.
 */
function sheetsOf(page: ReactElement): ReactNode[][] {
  const content = page.type === Fragment ? (page.props as { children?: ReactNode }).children : page;
  const sheets: ReactNode[][] = [[]];
  let room = ROOM;
  const turnOver = () => {
    sheets.push([]);
    room = ROOM;
  };

  for (const block of Children.toArray(content)) {
    if (!isTable(block)) {
      // Keeps a heading together with the first rows below it.
      if (room < 5 * LINE_HEIGHT) turnOver();
      sheets.at(-1)!.push(block);
      room -= heightOfLine(block);
      continue;
    }
    const table = block as ReactElement<TableProps>;
    const { columns, rows } = table.props;
    const head = hasHead(columns) ? LINE_HEIGHT + ROW_PADDING : 0;
    let part: typeof rows = [];
    const put = () => sheets.at(-1)!.push(cloneElement(table, { key: `${table.key} ${sheets.length}`, rows: part }));
    room -= head;
    for (const row of rows) {
      const height = heightOf(columns, row);
      if (height > room && room < ROOM - head) {
        if (part.length) put();
        part = [];
        turnOver();
        room -= head;
      }
      part.push(row);
      room -= height;
    }
    put();
    room -= LINE_HEIGHT;
  }
  return sheets;
}

function heightOfLine(block: ReactNode): number {
  if (!isValidElement<LineProps>(block) || block.type !== Line) return LINE_HEIGHT;
  const { children, kind } = block.props;
  const text = [children].flat().join('');
  return heightOf([{}], [text]) - ROW_PADDING + (kind === 'heading' ? HEADING_MARGIN : 0);
}

/** A long text takes several lines. */
function heightOf(columns: TableProps['columns'], cells: (string | number)[]): number {
  const shares = columns.reduce((sum, { share = 1 }) => sum + share, 0);
  const lines = cells.map((cell, index) => {
    const width = ((PAGE_WIDTH - columns.length * 2 * CELL_PADDING) * (columns[index]?.share ?? 1)) / shares;
    const widthIn = (part: string) => (part.length > LONG_WORD ? widthOf(part) : Math.min(width, widthOf(part)));
    return linesOf(`${cell}`, width, widthIn);
  });
  return ROW_PADDING + LINE_HEIGHT * Math.max(1, ...lines);
}

/** The library shrinks spaces by up to a third before it wraps a line. */
function widthOf(part: string): number {
  const { data: font } = Font.getFont(TEXT_FONT);
  const width = (font!.layout(part).advanceWidth / font!.unitsPerEm) * TEXT_SIZE;
  return part === ' ' ? (width * 2) / 3 : width;
}

/**
 * Works around the library's limits with Arabic. It misplaces vowel signs, so they are removed, as are emoji, which the
 * fonts lack. It doesn't support direction isolates, so figures such as "2025-2026" or "+5%" get direction marks.
 */
const inOrder = (text: string) =>
  text
    .replace(/[\u064b-\u0652\u0670]/g, '')
    .replace(/ ?(?![©®™])[\p{Extended_Pictographic}\p{Regional_Indicator}][\p{Emoji_Modifier}\u200d\ufe0f]*/gu, '')
    .replace(/\u2066([^\u2069]*)\u2069|[+-]?\d[\d.,:/%+-]*[\d%]/g, (figure, isolated = figure) =>
      isolated !== figure || /[%+-]/.test(figure) ? `${FROM_LEFT}${isolated}${FROM_RIGHT}` : figure,
    );

const FROM_LEFT = '\u200e';
const FROM_RIGHT = '\u200f';

const styles = StyleSheet.create({
  page: { paddingTop: 28, paddingBottom: 46, paddingHorizontal: 36, fontFamily: Object.keys(FACES), color: INK },
  head: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    height: 74,
    marginBottom: 12,
    paddingBottom: 10,
    borderBottomWidth: 2,
  },
  logo: { width: 52, height: 52, marginLeft: 12, objectFit: 'contain' },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  day: { width: 90 },
  // No `lineHeight`: with one, the library doesn't draw texts that are rendered for each sheet.
  number: {
    position: 'absolute',
    bottom: 22,
    left: 36,
    right: 36,
    direction: 'rtl',
    textAlign: 'center',
    fontSize: 10,
    color: FAINT,
  },
  // Texts don't inherit the direction of their container.
  line: { direction: 'rtl', fontSize: TEXT_SIZE, lineHeight: 1.5 },
  title: { fontSize: 16, fontWeight: 700 },
  heading: { fontSize: 12, fontWeight: 700, marginTop: 10, marginBottom: 4 },
  strong: { fontWeight: 700 },
  note: { color: FAINT },
  table: { marginBottom: 10 },
  row: { flexDirection: 'row-reverse', borderBottomWidth: 0.5, borderBottomColor: '#d5d9dc' },
  titles: { backgroundColor: '#eef1f2', borderBottomWidth: 1, borderBottomColor: FAINT },
  cell: { flexBasis: 0, flexShrink: 1, paddingVertical: 3, paddingHorizontal: CELL_PADDING },
});
