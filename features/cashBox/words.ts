/*
 * Gives the codes of cash entries (direction, category, method and source) their Arabic labels and
 * icon names, and splits a summary into fixed lines for display. The tables typed as a Record over
 * a union need an entry for each of its members, so a new direction, method or source fails type
 * checking until it has words here. The lookup functions accept codes outside those unions and
 * fall back to the code itself or to a dash, so unknown values can still be shown. The functions
 * only read these constants, so they can be called in any order.
 */
import { SIGNS } from '../../core/money';
import type { IoniconName } from '../../ui/icons';
import type { CashCategory, CashDirection, CashEntry, CashMethod, CashSource, CashSummary } from './records';

/** Labels, signs and icons of the cash box. The server uses them too, for its documents. */

/** Uses the minus sign U+2212, because a hyphen is too short beside digits. */
export const DIRECTION_META: Record<
  CashDirection,
  { label: string; sign: string; color: `#${string}`; icon: IoniconName }
> = {
  IN: { label: 'وارد', sign: SIGNS.in, color: '#15803d', icon: 'arrow-down-circle-outline' },
  OUT: { label: 'صادر', sign: SIGNS.out, color: '#b91c1c', icon: 'arrow-up-circle-outline' },
};

/**
 * The code must be a CashCategory here, whereas the lists in CASH_CATEGORIES are only checked for
 * being strings; as const keeps their codes as literal types.
 */
export type CategoryMeta = { code: CashCategory; label: string; icon: IoniconName };

/** The categories that manual entries can have. */
export const CASH_CATEGORIES = {
  IN: [
    { code: 'DONATION', label: 'تبرّع', icon: 'heart-outline' },
    { code: 'RENT_INCOME', label: 'إيجار مقبوض', icon: 'business-outline' },
    { code: 'COURSE_INCOME', label: 'دورة أو نشاط', icon: 'school-outline' },
    { code: 'SALE', label: 'بيع (كتب/لوازم)', icon: 'pricetag-outline' },
    { code: 'REFUND_IN', label: 'مبلغ مُستردّ', icon: 'return-down-back-outline' },
    { code: 'MISC_IN', label: 'وارد متنوّع', icon: 'ellipsis-horizontal-outline' },
  ],
  OUT: [
    { code: 'SALARIES', label: 'رواتب وأجور', icon: 'people-outline' },
    { code: 'RENT', label: 'إيجار', icon: 'home-outline' },
    { code: 'UTILITIES', label: 'كهرباء وماء واتصالات', icon: 'flash-outline' },
    { code: 'MAINTENANCE', label: 'صيانة وإصلاح', icon: 'construct-outline' },
    { code: 'SUPPLIES', label: 'قرطاسية ولوازم', icon: 'cube-outline' },
    { code: 'TRANSPORT', label: 'نقل ومواصلات', icon: 'car-outline' },
    { code: 'HOSPITALITY', label: 'ضيافة', icon: 'cafe-outline' },
    { code: 'MARKETING', label: 'دعاية وإعلان', icon: 'megaphone-outline' },
    { code: 'TAXES', label: 'رسوم وضرائب', icon: 'document-text-outline' },
    { code: 'MISC_OUT', label: 'مصروف متنوّع', icon: 'ellipsis-horizontal-outline' },
  ],
} as const satisfies Record<CashDirection, readonly { code: string; label: string; icon: IoniconName }[]>;

/** Set by the server for students' payments, and therefore not offered in the form. */
const STUDENT_FEE: CategoryMeta = { code: 'STUDENT_FEE', label: 'دفعة رسوم طالب', icon: 'wallet-outline' };

/** Falls back to the code as the label for unknown categories. */
export const cashCategoryMeta = (code: string): { code: string; label: string; icon: IoniconName } =>
  [...CASH_CATEGORIES.IN, ...CASH_CATEGORIES.OUT, STUDENT_FEE].find((category) => category.code === code) ?? {
    code,
    label: code,
    icon: 'ellipsis-horizontal-outline',
  };

/**
 * The Record type makes a missing label a compile error, but it can't vouch for codes that arrive
 * at runtime; cashMethodLabel handles those.
 */
export const CASH_METHOD_LABELS: Record<CashMethod, string> = {
  CASH: 'نقداً',
  BANK_TRANSFER: 'حوالة بنكية',
  CARD: 'بطاقة',
  CHEQUE: 'شيك',
  OTHER: 'أخرى',
};

/**
 * Null, undefined and the empty string give a dash. A method that isn't in the table is shown as
 * its raw code: the cast only satisfies the compiler, and the lookup can still be undefined at
 * runtime. CARD gives بطاقة, for example, while an unknown WALLET would give WALLET.
 */
export const cashMethodLabel = (method: string | null | undefined) =>
  method ? (CASH_METHOD_LABELS[method as CashMethod] ?? method) : '—';

/**
 * The hint is missing for MANUAL and for the fallback in cashSourceMeta, so whoever shows it must
 * handle undefined.
 */
type SourceMeta = { label: string; icon: IoniconName; reverseHint?: string };

/** Labels of the entry sources, and where the entries of each automatic source are reversed. */
export const SOURCE_META: Record<CashSource, SourceMeta> = {
  MANUAL: { label: 'قيد يدوي', icon: 'create-outline' },
  STUDENT_PAYMENT: {
    label: 'قسط طالب',
    icon: 'wallet-outline',
    reverseHint:
      'هذا القيد كتبه النظام حين سُجِّلت دفعة القسط — يُعكَس بإبطال الدفعة نفسها من «سجل الدفعات»، فيُعكَس القيد معها.',
  },
  TEACHER_PAYOUT: {
    label: 'راتب أستاذ',
    icon: 'school-outline',
    reverseHint:
      'هذا القيد كتبه النظام حين صُرف راتب الأستاذ — يُعكَس من «رواتب الأساتذة ← سجلّ الصرف»، فتعود جلساته مستحقّة ويُعكَس القيد معه.',
  },
  TEACHER_ADVANCE: {
    label: 'دفعة لأستاذ',
    icon: 'school-outline',
    reverseHint: 'هذا القيد دفعة لأستاذ من راتبه — تُعكَس من «رواتب الأساتذة ← دفعات من اليوميّة»، فيُعكَس القيد معها.',
  },
  STAFF_PAYOUT: {
    label: 'راتب موظف',
    icon: 'briefcase-outline',
    reverseHint: 'هذا القيد كتبه النظام حين صُرف راتب الموظف — يُعكَس من «رواتب الموظفين ← سجلّ الصرف»، فيُعكَس القيد معه.',
  },
};

/** A newer server may send sources that this version doesn't know. */
export const cashSourceMeta = (source: string): SourceMeta =>
  SOURCE_META[source as CashSource] ?? { label: '—', icon: 'ellipsis-horizontal-outline' };

/** Old entries have no source. */
export const sourceOf = ({ source, category }: Pick<CashEntry, 'source' | 'category'>): CashSource =>
  source ?? (category === 'STUDENT_FEE' ? 'STUDENT_PAYMENT' : 'MANUAL');

/**
 * A line is identified by source and direction together, because MANUAL occurs twice: as other-in
 * for IN and as expenses for OUT. The key is therefore a string of its own instead of the source.
 */
type BoxLineMeta = { key: string; source: CashSource; direction: CashDirection; label: string; icon: IoniconName };

/** The sources and directions by which the cash box is broken down. */
export const BOX_LINES: readonly BoxLineMeta[] = [
  { key: 'fees', source: 'STUDENT_PAYMENT', direction: 'IN', label: 'أقساط الطلاب', icon: 'wallet-outline' },
  { key: 'other-in', source: 'MANUAL', direction: 'IN', label: 'وارد آخر', icon: 'add-circle-outline' },
  { key: 'teachers', source: 'TEACHER_PAYOUT', direction: 'OUT', label: 'رواتب الأساتذة', icon: 'school-outline' },
  {
    key: 'teacher-advances',
    source: 'TEACHER_ADVANCE',
    direction: 'OUT',
    label: 'دفعات للأساتذة',
    icon: 'school-outline',
  },
  { key: 'staff', source: 'STAFF_PAYOUT', direction: 'OUT', label: 'رواتب الموظفين', icon: 'briefcase-outline' },
  { key: 'expenses', source: 'MANUAL', direction: 'OUT', label: 'مصاريف أخرى', icon: 'receipt-outline' },
];

/**
 * Both figures are 0 if the summary has no row for the line.
 */
export type BoxLine = BoxLineMeta & { amount: number; count: number };

/**
 * Goes through BOX_LINES and not through the summary, so the result has the same lines in the same
 * order whatever the summary holds. A row that matches no line, such as STUDENT_PAYMENT with OUT,
 * is left out.
 */
export const buildBoxLines = (bySource: CashSummary['bySource']): BoxLine[] =>
  BOX_LINES.map((line) => {
    // By source alone, expenses could take the row of manual income. The first match wins, so this
    // relies on the summary having at most one row for each pair of source and direction.
    const row = bySource.find(({ source, direction }) => source === line.source && direction === line.direction);
    // If the summary holds just MANUAL, OUT with amount 300 and count 2, expenses gets 300 and 2
    // and the other lines get 0.
    return { ...line, amount: row?.amount ?? 0, count: row?.count ?? 0 };
  });

/**
 * ALL isn't a CashSource, so it has to be turned into no filter before a key is used as a source.
 * The type checks that the keys are valid but not that each source is listed, so a new source must
 * be added by hand here and in BOX_LINES.
 */
export const SOURCE_FILTERS: readonly { key: CashSource | 'ALL'; label: string }[] = [
  { key: 'ALL', label: 'كل المصادر' },
  { key: 'STUDENT_PAYMENT', label: 'أقساط' },
  { key: 'TEACHER_PAYOUT', label: 'رواتب أساتذة' },
  { key: 'TEACHER_ADVANCE', label: 'دفعات أساتذة' },
  { key: 'STAFF_PAYOUT', label: 'رواتب موظفين' },
  { key: 'MANUAL', label: 'يدوي' },
];
