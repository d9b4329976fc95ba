import { brandable } from '../../core/theme/legacy';
import type { Role } from '../../core/session/records';
import type { IoniconName } from '../../ui/icons';
import type { AssessmentType } from './records';
import { RATING_MAX } from './rules';

/** A type of assessment as the screens show it. */
export type AssessmentKind = {
  /** The type's id. */
  kind: string;
  name: string;
  icon: IoniconName;
  color: string;
  rating: boolean;
  hint: string;
  defaultMaxScore: number;
  teacherCanEnter: boolean;
  titleLabel: string;
};

type Style = [icon: IoniconName, color: string];

/** For the types that every institute begins with. */
const FIXED_STYLES = new Map<string, Style>([
  ['تسميع', ['mic-outline', '#b9a0f7']],
  ['سبر', ['flash-outline', '#6fd3e8']],
  ['مذاكرة', ['book-outline', '#d97706']],
  ['امتحان', ['school-outline', '#0f766e']],
]);

const STYLES: Style[] = [
  ['document-text-outline', '#6366f1'],
  ['create-outline', '#0ea5e9'],
  ['ribbon-outline', '#f59e0b'],
  ['star-outline', '#10b981'],
];

/** In the order of the list. Colours of the brand follow the theme. */
export const kindsFromTypes = (types: readonly AssessmentType[] = []): AssessmentKind[] => brandable(types.map(kindOf));

function kindOf({ id, name, inputMode, defaultMaxScore, teacherCanEnter }: AssessmentType, place: number) {
  const [icon, color] = FIXED_STYLES.get(name) ?? STYLES[place % STYLES.length]!;
  const rating = inputMode === 'RATING';
  return {
    kind: id,
    name,
    icon,
    color,
    rating,
    hint: rating ? 'تقدير لكل طالب بسلّم المعهد' : 'عنوان وعلامة عظمى وتاريخ، ثم إدخال العلامات',
    defaultMaxScore: rating ? RATING_MAX : defaultMaxScore,
    teacherCanEnter,
    titleLabel: `عنوان ${name}`,
  };
}

export const kindByTypeName = (kinds: readonly AssessmentKind[], name: string) =>
  kinds.find((kind) => kind.name === name);

/** The kinds that someone may create assessments of. */
export const kindsForRole = (role: Role | undefined, kinds: readonly AssessmentKind[]) =>
  kinds.filter(({ teacherCanEnter }) => role !== 'TEACHER' || teacherCanEnter);

/** Allows unknown kinds, for example while the kinds load. The server checks the permission in any case. */
export const canRoleEnterTypeName = (role: Role | undefined, name: string, kinds: readonly AssessmentKind[]) =>
  role !== 'TEACHER' || (kindByTypeName(kinds, name)?.teacherCanEnter ?? true);
