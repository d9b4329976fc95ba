import type { TextStyle } from 'react-native';

/** A phone aligns its inputs with the layout and colours the cursor by itself. */
export const platformInputStyle = (_cursorColor: string): TextStyle | null => null;
