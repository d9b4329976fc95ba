/*
 * Groups form fields in a card, with the title standing above the card and not inside it.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Card, SectionLabel, spacing } from '../../../ui';

/** A card of a form, under its title. */
export function FormSection({ title, children }: { title: string; children: ReactNode }) {
  // A fragment adds no view of its own, so the label and the card each take the gap of the column
  // around them.
  return (
    <>
      <SectionLabel>{title}</SectionLabel>
      <Card style={styles.card}>{children}</Card>
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: spacing.md } });
