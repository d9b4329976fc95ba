/*
 * Gives a note's category its looks: a colour for borders, fills and icons, an icon, and a tone
 * for the tag. Cards go through `categoryMeta`, which copes with an unknown category, while the
 * form offers `CATEGORY_OPTIONS` and looks those up directly.
 */
import { brandable } from '../../core/theme/legacy';
import { colors } from '../../core/theme/tokens';
import type { KitTone } from '../../ui';
import type { IoniconName } from '../../ui/icons';
import { BEHAVIORAL_NOTE_CATEGORIES, type NoteCategory } from './records';

interface CategoryMeta {
  color: string;
  icon: IoniconName;
  /** The tone of the tag. */
  tone: KitTone;
}

/**
 * The `Record` type asks for an entry for each listed category, so one that is added to the list
 * needs its looks here.
 */
export const CATEGORY_META: Record<NoteCategory, CategoryMeta> = brandable({
  إيجابية: { color: '#16a34a', icon: 'thumbs-up-outline', tone: 'ok' },
  سلبية: { color: '#dc2626', icon: 'thumbs-down-outline', tone: 'bad' },
  تحذير: { color: '#d97706', icon: 'alert-circle-outline', tone: 'warn' },
  'تأخر/غياب سلوكي': { color: '#bda8ee', icon: 'time-outline', tone: 'sec' },
  أخرى: { color: '#64748b', icon: 'ellipsis-horizontal-circle-outline', tone: 'neutral' },
});

/** Categories that this version of the app doesn't know get a neutral look. */
export const categoryMeta = (category: string): CategoryMeta =>
  CATEGORY_META[category as NoteCategory] ?? { color: colors.textMuted, icon: 'help-circle-outline', tone: 'neutral' };

export const CATEGORY_OPTIONS = BEHAVIORAL_NOTE_CATEGORIES.map((category) => ({ id: category, label: category }));
