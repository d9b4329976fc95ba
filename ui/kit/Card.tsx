/*
 * Two padded variants of the board's glass panel: `Card` for plain content, `SectionCard` also for
 * panels that can be pressed, expanded or outlined.
 */
import type { ComponentProps } from 'react';

import { Glass } from '../board';

type GlassProps = ComponentProps<typeof Glass>;

export function Card({ style, children, testID }: Pick<GlassProps, 'style' | 'children' | 'testID'>) {
  return (
    <Glass padded style={style} testID={testID}>
      {children}
    </Glass>
  );
}

type SectionCardProps = Pick<
  GlassProps,
  'style' | 'children' | 'testID' | 'outline' | 'onPress' | 'onLongPress' | 'expanded'
>;

export function SectionCard(props: SectionCardProps) {
  return <Glass padded {...props} />;
}
