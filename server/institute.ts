import type { TenantProfile } from '../core/institute/records';
import type { Grade, Subject } from '../features/academic/records';
import type { LessonRecord, SectionRecord, YearRecord } from './academic/records';
import type { Api } from './api';
import type { Clock } from './clock';
import type { Outbox } from './outbox';
import type { Sessions } from './sessions';

export type Services = { clock: Clock; sessions: Sessions; outbox: Outbox };

/**
 * One institute with all its records. Each feature declares its collections as a part of this interface. Where the
 * app's records contain names, counts or other records, these contain ids, and the routes join them. A request can only
 * reach the institute of its token.
 */
export interface Institute extends Services {
  profile: TenantProfile;
  features: Feature[];
}

/** A person to delete, by the ids of all their records. A student may have no account. */
export type Person = Record<'accountIds' | 'studentIds' | 'guardianIds', ReadonlySet<string | null>>;

/** The records whose deletion concerns other features. */
export interface Removable {
  person: Person;
  year: YearRecord;
  grade: Grade;
  section: SectionRecord;
  subject: Subject;
  /** All that a new timetable replaces in the class schedule. */
  lessons: readonly LessonRecord[];
}

/** The number of deleted records, by the names that deletion reports use. */
export type Removed = Record<string, number>;

type ForEach<Answer> = { [Kind in keyof Removable]?: (institute: Institute, removed: Removable[Kind]) => Answer };

export type Feature = {
  /** Its collections, empty. */
  records?: () => Partial<Institute>;
  routes?: ((api: Api) => void)[];
  /**
   * Saves what has ended since the last request, before anything can change it. Runs before each authenticated request.
   */
  saveEnded?: (institute: Institute) => void;
  /** Adds sample data, by the institute's code. */
  samples?: Record<string, (institute: Institute, passwordHash: string) => void>;
  /** The error text if a record can't be deleted, undefined if it can. */
  preventsRemoval?: ForEach<string | false | undefined>;
  /** Cascades a deletion: removes the feature's records that depend on the deleted one. */
  removes?: ForEach<Removed | void>;
};

export const saveWhatEnded = (institute: Institute) =>
  institute.features.forEach(({ saveEnded }) => saveEnded?.(institute));

export function emptyInstitute(profile: TenantProfile, services: Services, features: Feature[]): Institute {
  const collections = features.map(({ records }) => records?.());
  return Object.assign({ ...services, profile, features }, ...collections);
}
