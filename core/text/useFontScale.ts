import { useWindowDimensions } from 'react-native';

import { MAX_FONT_SCALE } from './fonts';

/** How much the phone's own font size setting enlarges texts, for sizes that have to grow with them. */
export const useFontScale = (most = MAX_FONT_SCALE) => Math.min(useWindowDimensions().fontScale, most);
