/*
 * Gives each notification category its label, icon, tone, colours and a hint of what it covers.
 * `CATEGORY_META` is for code that holds a known category, and `categoryMeta` for keys that come
 * from the server. Both build their entries with `entry`, which stores the names of colours and
 * looks the colours up on each access.
 */
import { NOTIFICATION_CATEGORIES, type NotificationCategory } from './records';
import { colors } from '../../core/theme/tokens';
import type { StatusTone } from '../../ui';
import type { IoniconName } from '../../ui/icons';

type CategoryMeta = {
  label: string;
  icon: IoniconName;
  tone: StatusTone;
  /** Getters, so that the colours follow the theme. */
  readonly fg: string;
  readonly bg: string;
  hint: string;
};

type ColorName = keyof typeof colors;

/**
 * `fg` and `bg` are names such as "primary" here. Inside the getters they still mean these
 * parameters, not the properties of the same name, so a getter doesn't call itself.
 */
const entry = (
  label: string,
  icon: IoniconName,
  tone: StatusTone,
  [fg, bg]: [fg: ColorName, bg: ColorName],
  hint: string,
): CategoryMeta => ({
  label,
  icon,
  tone,
  hint,
  get fg() {
    return colors[fg];
  },
  get bg() {
    return colors[bg];
  },
});

export const CATEGORY_META: Record<NotificationCategory, CategoryMeta> = {
  attendance: entry('الحضور', 'calendar-outline', 'primary', ['primary', 'primarySoft'], 'الغياب والتأخّر وتبريرهما'),
  finance: entry('المالية', 'cash-outline', 'warning', ['brandGold', 'warningSoft'], 'الأقساط المستحقّة وتأكيد الدفعات'),
  behavior: entry(
    'السلوك',
    'alert-circle-outline',
    'danger',
    ['danger', 'dangerSoft'],
    'الملاحظات السلوكية والاستدعاءات',
  ),
  general: entry('عام', 'megaphone-outline', 'neutral', ['textMuted', 'sunken'], 'إعلانات الإدارة والتنويهات'),
  calendar: entry(
    'التقويم',
    'today-outline',
    'primary',
    ['brandNavy', 'primarySoft'],
    'العطل وتعديلات الجدول والاجتماعات',
  ),
  assessments: entry(
    'التقييمات',
    'document-text-outline',
    'success',
    ['success', 'successSoft'],
    'نتائج الاختبارات ومواعيدها',
  ),
};

/**
 * The list is widened to strings because `includes` on an array of categories wouldn't accept any
 * other string.
 */
const isKnown = (key: string): key is NotificationCategory =>
  (NOTIFICATION_CATEGORIES as readonly string[]).includes(key);

/** Accepts any key, because a newer server may send categories that this version doesn't know. */
export const categoryMeta = (key: string): CategoryMeta =>
  isKnown(key) ? CATEGORY_META[key] : entry(key, 'notifications-outline', 'neutral', ['textMuted', 'sunken'], '');
