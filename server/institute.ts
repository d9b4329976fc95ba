import type { TenantProfile } from '../core/institute/records';
import type { Grade, Subject } from '../features/academic/records';
import type { LessonRecord, SectionRecord, YearRecord } from './academic/records';
import type { Api } from './api';
import type { Clock } from './clock';
import type { Outbox } from './outbox';
import type { Sessions } from './sessions';

export type Services = { clock: Clock; sessions: Sessions; outbox: Outbox };

/**
 * One institute with all its records: each feature declares its collections as a part of this. They hold ids where the
 * app's records hold names, counts and other records; the routes put those in when they answer.
 *
 * A request is given only the institute of its token, so the records of another one are out of reach and their ids
 * lead nowhere.
 */
export interface Institute extends Services {
  profile: TenantProfile;
  features: Feature[];
}

/** Whoever is erased, by the ids of all records that stand for them; a student may have no account. */
export type Person = Record<'accountIds' | 'studentIds' | 'guardianIds', ReadonlySet<string | null>>;

/** The records that those of other features stand on. */
export interface Removable {
  person: Person;
  year: YearRecord;
  grade: Grade;
  section: SectionRecord;
  subject: Subject;
  /** All that a new timetable replaces in the class schedule. */
  lessons: readonly LessonRecord[];
}

/** How many records of each kind went, by the names that a deletion report gives them. */
export type Removed = Record<string, number>;

type ForEach<Answer> = { [Kind in keyof Removable]?: (institute: Institute, removed: Removable[Kind]) => Answer };

export type Feature = {
  /** Its collections, empty. */
  records?: () => Partial<Institute>;
  routes?: ((api: Api) => void)[];
  /** Writes down what has ended since, before it can change: runs before each request of somebody signed in. */
  asTimePasses?: (institute: Institute) => void;
  /** What it adds to the made-up schools, by their codes. */
  samples?: Record<string, (institute: Institute, passwordHash: string) => void>;
  /** Why a record must stay, as told to who wanted to delete it; nothing when it may go. */
  keeps?: ForEach<string | false | undefined>;
  /** Deletes what goes with a record. */
  removes?: ForEach<Removed | void>;
};

export const passTime = (institute: Institute) =>
  institute.features.forEach(({ asTimePasses }) => asTimePasses?.(institute));

export function emptyInstitute(profile: TenantProfile, services: Services, features: Feature[]): Institute {
  const collections = features.map(({ records }) => records?.());
  return Object.assign({ ...services, profile, features }, ...collections);
}
