import { I18nManager } from 'react-native';

export const isRTL = () => I18nManager.isRTL;

export function ensureRTL() {
  if (isRTL()) return;
  I18nManager.allowRTL(true);
  I18nManager.forceRTL(true);
}

/** Values of `textAlign` for the side where a line begins and where it ends; phones mirror the two words. */
export const alignStart = 'left';
export const alignEnd = 'right';
