import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

/** What a text takes on phones and in browsers alike. */
export interface TextProps {
  style?: StyleProp<TextStyle>;
  numberOfLines?: number;
  /** Makes words a link, also within a longer text. */
  onPress?: () => void;
  /** Screen readers interrupt what they read for an alert, and finish it before a status. */
  role?: 'heading' | 'alert' | 'status' | 'button' | 'link';
  /** For the screen's title; other headings are of level 2. */
  'aria-level'?: 1;
  /** Read out in place of the text: for signs such as "✓" and "—". */
  'aria-label'?: string;
  'aria-hidden'?: boolean;
  /** Makes the text a live region: screen readers announce its changes. */
  'aria-live'?: 'polite' | 'assertive';
  /** For the `aria-describedby` of the field that an error text belongs to. */
  id?: string;
  selectable?: boolean;
  testID?: string;
  children?: ReactNode;
  /** The last two serve phones only: a browser enlarges a whole page, and can't shrink a text to fit. */
  maxFontSizeMultiplier?: number;
  adjustsFontSizeToFit?: boolean;
}
