import { useWindowDimensions } from 'react-native';

/**
 * Whether fixed headers and footers would leave too little room for the content, as in a desktop browser at 400 % zoom
 * or on a phone in landscape.
 */
export const useIsLowWindow = () => useWindowDimensions().height < 420;
