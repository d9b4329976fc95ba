import { resolveBrandColor } from '../../core/theme/legacy';

/**
 * The colour of net amounts: the institute's brand colour. A function, because the brand can change while the app runs.
 */
export const netColor = () => resolveBrandColor('#123c36');
