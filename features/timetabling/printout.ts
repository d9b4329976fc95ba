/*
 * Turns a timetable plan into a complete HTML document for printing, in Arabic and from right to
 * left. The scope first selects the sheets, each holding the lessons of one section or teacher;
 * every sheet then becomes a page with a header, fields, a table and a footer. The table has a row
 * for each working day and a column for each period, with narrow columns for breaks. Its zoom is
 * estimated from the same texts that the cells show, so both must keep coming from `textsOf`.
 * Names are escaped where they are inserted into the markup.
 */
import { formatDate } from '../../core/dates';
import { dayName } from '../../core/weekdays';
import { entriesOfSection, entriesOfTeacher, indexBySlot, sectionsInPlan, slotKey, teachersInPlan } from './plans';
import { PRINT_LOGO_DATA_URI } from './printLogo';
import { PX_PER_MM, zoomToFit } from './printFit';
import { printStyle } from './printStyle';
import type { BreakRule, Named, PlanEntry, PlanPeriod, TimetablePlan } from './records';
import { breakAfter, slotRange, type TimeStructure, UNKNOWN_TIME, workingDaysSorted } from './time';

export type ExportScope =
  | { kind: 'section'; sectionId: string }
  | { kind: 'teacher'; teacherId: string }
  | { kind: 'allSections' | 'allTeachers' };

/**
 * `structure` decides which days and periods are drawn, while `plan` supplies the lessons and the
 * status. Lessons are looked up by a period's position in `structure.periods`, so that list must
 * be in the order of `periodIndex`, starting at 0.
 */
export type PrintInput = {
  plan: TimetablePlan;
  structure: TimeStructure;
  breaks: BreakRule[];
  scope: ExportScope;
};

/**
 * The entries must belong to a single section or teacher, because the table shows one lesson for
 * each slot.
 */
type TimetableSheet = {
  mode: 'section' | 'teacher';
  fields: { label: string; value: string }[];
  entries: PlanEntry[];
};

const PRODUCT_NAME = 'Dorvanta';
const SEPARATOR = ' · ';

/** The HTML document, with one page for each section or teacher. */
export function buildTimetableHtml(input: PrintInput): string {
  // All sheets are collected before the first is rendered, because each page also shows the total
  // number of pages.
  const sheets = sheetsFor(input);
  return `<!DOCTYPE html>
<html lang="ar" dir="rtl">
<head>
<meta charset="utf-8">
<title>${esc(printTitle(input))}</title>
<style>${printStyle(PRINT_LOGO_DATA_URI)}</style>
</head>
<body>
${sheets.map((sheet, index) => sheetHtml(sheet, input, { page: index + 1, pages: sheets.length })).join('\n')}
</body>
</html>`;
}

/** The file name of the PDF. */
export function printTitle({ plan, scope }: Pick<PrintInput, 'plan' | 'scope'>): string {
  const title = plan.status === 'PUBLISHED' ? 'البرنامج الأسبوعي' : 'مسودة البرنامج الأسبوعي';
  if (scope.kind === 'allSections') return `${title} — كل الشعب`;
  return scope.kind === 'allTeachers' ? `${title} — كل الأساتذة` : title;
}

/** Splits "الصف السابع · أ" into grade and section. A name without a separator has no grade. */
export function splitSectionName(name: string): { grade: string | null; section: string } {
  // The last separator counts, so a grade may contain one itself: in "علمي · مسائي · ب" the cut is
  // at 12, and the section starts at 15, after the three characters of the separator.
  const cut = name.lastIndexOf(SEPARATOR);
  return cut < 0
    ? { grade: null, section: name }
    : { grade: name.slice(0, cut), section: name.slice(cut + SEPARATOR.length) };
}

function sheetsFor({ plan: { entries }, scope }: PrintInput): TimetableSheet[] {
  const ofSection = ({ id, name }: Named): TimetableSheet => {
    const { grade, section } = splitSectionName(name);
    const fields = [...(grade ? [{ label: 'الصف', value: grade }] : []), { label: 'الشعبة', value: section }];
    return { mode: 'section', fields, entries: entriesOfSection(entries, id) };
  };
  const ofTeacher = ({ id, name }: Named): TimetableSheet => ({
    mode: 'teacher',
    fields: [{ label: 'الأستاذ', value: name }],
    entries: entriesOfTeacher(entries, id),
  });
  // Sections and teachers are gathered from the lessons, so one without lessons gets no page, and
  // a single scope with such an id gives a document without pages. Lessons without a teacher
  // appear only on the pages of sections.
  switch (scope.kind) {
    case 'section':
      return sectionsInPlan(entries)
        .filter(({ id }) => id === scope.sectionId)
        .map(ofSection);
    case 'teacher':
      return teachersInPlan(entries)
        .filter(({ id }) => id === scope.teacherId)
        .map(ofTeacher);
    case 'allSections':
      return sectionsInPlan(entries).map(ofSection);
    case 'allTeachers':
      return teachersInPlan(entries).map(ofTeacher);
  }
}

function sheetHtml(
  { mode, fields, entries }: TimetableSheet,
  input: PrintInput,
  { page, pages }: { page: number; pages: number },
): string {
  const { plan } = input;
  // Any status other than published counts as a draft and gets the watermark, the draft label and
  // the footer that warns against publishing.
  const isDraft = plan.status !== 'PUBLISHED';
  const title = mode === 'section' ? 'البرنامج الأسبوعي للدوام' : 'البرنامج الأسبوعي للأستاذ';
  const status = isDraft
    ? '<span class="pill draft">مسودة — غير معتمدة</span>'
    : '<span class="pill final">نسخة معتمدة</span>';
  const footer = isDraft
    ? 'نسخة مسودة للمراجعة فقط — لا تُنشر قبل الاعتماد'
    : `صادر عن نظام ${PRODUCT_NAME} · صدر بتاريخ ${esc(formatDate(plan.publishedAt ?? plan.createdAt))}`;
  return `<section class="sheet">
<div class="bands"></div>
<div class="mark"></div>
${isDraft ? '<div class="watermark">مسودة</div>' : ''}
<header>
<div class="brand"><div class="logo"></div><div><div class="product">${PRODUCT_NAME}</div><div class="product-small">${PRODUCT_NAME}</div></div></div>
<div class="document"><div class="title">${title}</div>${status}</div>
</header>
<div class="rule"></div>
<div class="fields">
${fields.map(({ label, value }) => fieldHtml(label, value)).join('')}
${fieldHtml('عدد الحصص', String(entries.length), 'count')}
</div>
${tableHtml(mode, entries, input)}
<footer><span>${footer}</span><span class="page">${pages > 1 ? `صفحة ${page} من ${pages}` : ''}</span></footer>
</section>`;
}

/**
 * Only the value is escaped here, so labels must be fixed texts.
 */
const fieldHtml = (label: string, value: string, look = '') =>
  `<div class="field ${look}"><span class="label">${label}</span><span class="value">${esc(value)}</span></div>`;

function tableHtml(mode: TimetableSheet['mode'], entries: PlanEntry[], { structure, breaks }: PrintInput): string {
  const days = workingDaysSorted(structure);
  const periods = structure.periods.slice(0, structure.periodsPerDay);
  const lessons = indexBySlot(entries);
  // In millimetres: 5 days share 140 mm at 28 each, while 4 days would get 35 and are capped at
  // 30.
  const rowHeight = Math.min(30, Math.floor(140 / Math.max(days.length, 1)));
  // A break after the last period isn't printed.
  const breakOf = (index: number) => (index < periods.length - 1 ? breakAfter(breaks, index) : null);
  // The estimate works in pixels, hence the conversion. Breaks are counted with the same `breakOf`
  // that draws their columns, so the width left for lessons matches the printed table.
  const zoom = zoomToFit({
    rowHeight: rowHeight * PX_PER_MM,
    breaks: periods.filter((_, index) => breakOf(index) !== null).length,
    rows: days.map((day) => periods.map((_, index) => textsOf(mode, lessons.get(slotKey(day, index))))),
  });

  // The table has a fixed layout, in which the first row sets the column widths, so every break
  // needs its own head cell here.
  const head = periods.map(
    (period, index) => periodHead(period, index) + (breakOf(index) === null ? '' : '<th class="break"></th>'),
  );
  const rows = days.map((day, row) => {
    const cells = periods.map((_, index) => {
      const minutes = breakOf(index);
      // The break's cell is written in the first row only and spans all days. Another one in a
      // later row would push that row's lessons out of their columns.
      const isFirst = row === 0 && minutes !== null;
      const pause = isFirst ? `<td class="break" rowspan="${days.length}"><span>استراحة ${minutes} د</span></td>` : '';
      return lessonCell(mode, lessons.get(slotKey(day, index))) + pause;
    });
    return `<tr style="height:${rowHeight}mm"><th class="day">${esc(dayName(day))}</th>${cells.join('')}</tr>`;
  });
  return `<table${zoom < 1 ? ` style="zoom:${zoom}"` : ''}><thead><tr><th class="corner">اليوم</th>${head.join('')}</tr></thead><tbody>${rows.join('\n')}</tbody></table>`;
}

function periodHead(period: PlanPeriod, index: number): string {
  // One unknown end is enough to omit the whole range; the period's number is still shown.
  const isKnown = period.startTime !== UNKNOWN_TIME && period.endTime !== UNKNOWN_TIME;
  const time = isKnown ? `<div class="time">${esc(slotRange(period))}</div>` : '';
  return `<th><div>الحصة ${index + 1}</div>${time}</th>`;
}

/** The subject, with the teacher or the section below it. */
function textsOf(mode: TimetableSheet['mode'], lesson: PlanEntry | undefined): [string, string?] {
  // An empty text adds no line to the height estimate, so a free slot never makes its row taller.
  if (!lesson) return [''];
  const { subjectName, teacherId, teacherName, sectionName } = lesson;
  return [subjectName, (teacherId && (mode === 'section' ? teacherName : sectionName)) || undefined];
}

function lessonCell(mode: TimetableSheet['mode'], lesson: PlanEntry | undefined): string {
  if (!lesson) return '<td class="empty">—</td>';
  const { subjectColor, teacherId } = lesson;
  const [subjectName, second] = textsOf(mode, lesson);
  const subject = `<div class="subject">${esc(subjectName)}</div>`;
  // A lesson without a teacher takes its look from the `study` class, so this comes before the
  // subject's own colour is considered.
  if (teacherId == null) return `<td class="study">${subject}</td>`;
  // The colour is inserted into a style attribute, so anything but a hex colour is dropped.
  const line = /^#[\da-f]{6}$/i.test(subjectColor ?? '') ? ` style="border-top:3px solid ${subjectColor}"` : '';
  return `<td${line}>${subject}${second ? `<div class="second">${esc(second)}</div>` : ''}</td>`;
}

/**
 * Each sign matched in `esc` needs an entry here, or "undefined" would be printed in its place.
 */
const ESCAPES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

/**
 * All signs are replaced in a single pass, so the "&" of a new "&lt;" isn't escaped again.
 */
const esc = (text: string) => text.replace(/[&<>"]/g, (sign) => ESCAPES[sign]!);
