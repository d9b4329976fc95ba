import type { Institute as Profile } from '../core/institute/records';
import { emptyInstitute, type Feature, type Institute, type Services } from './institute';
import { hashPassword } from './passwords';

/**
 * Sample institutes. `alnoor` has data for everything: last year is archived, this year's classes are in place. `amal`
 * and `safa` are for other brand colours and for people of several institutes. `bidaya` has only an administrator.
 * `manara` has the size of a real school, with generated data. Ids are fixed, dates are relative to the clock.
 */
export const profiles: Profile[] = [
  { code: 'alnoor', name: 'معهد النور', brandColor: '#1d4ed8', logoPath: '/public/logos/alnoor.png' },
  { code: 'amal', name: 'معهد الأمل', brandColor: '#7a1f3d', logoPath: null },
  { code: 'safa', name: 'مدرسة الصفاء', brandColor: null, logoPath: null },
  { code: 'bidaya', name: 'مدرسة البداية', brandColor: null, logoPath: null },
  { code: 'manara', name: 'مدرسة المنارة', brandColor: '#0f766e', logoPath: null },
];

const idOf = ({ code }: Profile) => `institute-${code}`;

/** The institutes of this server. Their data is created when first needed, so that the server starts fast. */
export class Institutes {
  private readonly made = new Map<Profile, Institute>();

  constructor(
    private readonly services: Services,
    private readonly features: Feature[],
    private readonly password: string,
  ) {}

  /** The public data of an institute. Doesn't create the rest. */
  profileOf(code: string): Profile | undefined {
    return profiles.find((profile) => profile.code === code);
  }

  byCode(code: string): Institute | undefined {
    return this.make(this.profileOf(code));
  }

  byId(id: string | undefined): Institute | undefined {
    return this.make(profiles.find((profile) => idOf(profile) === id));
  }

  private make(profile: Profile | undefined): Institute | undefined {
    if (!profile) return undefined;
    const known = this.made.get(profile);
    if (known) return known;
    const institute = emptyInstitute({ ...profile, id: idOf(profile) }, this.services, this.features);
    const passwordHash = hashPassword(this.password);
    for (const { samples } of this.features) samples?.[profile.code]?.(institute, passwordHash);
    this.made.set(profile, institute);
    return institute;
  }
}
