import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

/** What a text takes on phones and in browsers alike. */
export interface TextProps {
  style?: StyleProp<TextStyle>;
  numberOfLines?: number;
  /** Makes words a link, also within a longer text. */
  onPress?: () => void;
  /** An alert is read out when it appears, "status" when there is time for it. */
  role?: 'heading' | 'alert' | 'status' | 'button' | 'link';
  /** Of the heading that names the whole screen; all others stand below it. */
  'aria-level'?: 1;
  /** Read out in place of the text: for signs such as "✓" and "—". */
  'aria-label'?: string;
  'aria-hidden'?: boolean;
  /** Reads out what changes in a text that stays. */
  'aria-live'?: 'polite' | 'assertive';
  /** By which a field names the text that says what is wrong with it. */
  id?: string;
  selectable?: boolean;
  testID?: string;
  children?: ReactNode;
  /** The last three serve phones only: a browser enlarges a whole page, and can't shrink a text to fit. */
  maxFontSizeMultiplier?: number;
  adjustsFontSizeToFit?: boolean;
  minimumFontScale?: number;
}
