import type { ReactNode } from 'react';

import { SectionLabel, Surface } from '../../../../ui/student';

/** A card with a heading above it. */
export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <>
    <SectionLabel>{title}</SectionLabel>
    <Surface>{children}</Surface>
  </>
);
