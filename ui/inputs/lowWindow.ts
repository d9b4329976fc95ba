import { useWindowDimensions } from 'react-native';

/**
 * Whether what always stays in sight would leave too little room for the rest, as in a desktop browser enlarged to 400 %
 * or on a phone on its side.
 */
export const useIsLowWindow = () => useWindowDimensions().height < 420;
