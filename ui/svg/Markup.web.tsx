import type { MarkupProps } from './Markup';

/** The browser reads the markup many times faster than a script could. */
export const Markup = ({ markup, ...style }: MarkupProps) => (
  <div aria-hidden style={{ display: 'flex', flexShrink: 0, ...style }} dangerouslySetInnerHTML={{ __html: markup }} />
);
