import { I18nManager } from 'react-native';

export const isRTL = () => I18nManager.isRTL;

export function ensureRTL() {
  if (isRTL()) return;
  I18nManager.allowRTL(true);
  I18nManager.forceRTL(true);
}

/**
 * Values of `textAlign` for the side where a text's lines begin and where they end. Phones mirror the two words in texts,
 * but not in inputs.
 */
export const alignStart = 'left';
export const alignEnd = 'right';
