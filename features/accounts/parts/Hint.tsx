/*
 * Shows a string in the caption style, coloured with the theme's ink2.
 */
import { Text, theme, typography } from '../../../ui';

export const Hint = ({ children }: { children: string }) => (
  <Text style={[typography.caption, { color: theme().ink2 }]}>{children}</Text>
);
