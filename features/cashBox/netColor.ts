import { resolveBrandColor } from '../../core/theme/legacy';

/** What came in less what went out takes the institute's own colour, as it is at the moment. */
export const netColor = () => resolveBrandColor('#123c36');
