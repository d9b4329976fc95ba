import { useWindowDimensions } from 'react-native';

/** The narrowest phones, 320 points wide, where some layouts need smaller text or another line. */
export const useIsNarrow = () => useWindowDimensions().width < 360;
