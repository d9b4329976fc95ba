/*
 * Lays out a centred page with an icon on a disc above a titled card, which holds the children.
 * The tone picks the colours of the disc and the icon together.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { SectionCard, spacing, theme } from '../../../ui';
import { ChalkDisc } from '../../../ui/chalk';
import { Ionicon, type IoniconName } from '../../../ui/icons';
import { CardTitle } from './CardTitle';
import { CentredPage } from './CentredPage';

type Props = { icon: IoniconName; tone?: 'primary' | 'success'; title: string; children: ReactNode };

/** A page with a badge above a card. */
export function BadgePage({ icon, tone = 'primary', title, children }: Props) {
  const { primarySoft, primaryText, success, successSoft } = theme();
  // Each pair is the strong colour followed by its soft fill. Swapping them would draw the icon in
  // the soft one.
  const [color, fill] = tone === 'success' ? [success, successSoft] : [primaryText, primarySoft];
  // The seed is the length of the icon's name, 16 for `checkmark-circle`, so it stays the same on
  // each render.
  return (
    <CentredPage>
      <ChalkDisc size={76} color={color} fill={fill} seed={icon.length} style={styles.badge}>
        <Ionicon name={icon} size={34} color={color} />
      </ChalkDisc>
      <SectionCard style={styles.card}>
        <CardTitle>{title}</CardTitle>
        {children}
      </SectionCard>
    </CentredPage>
  );
}

const styles = StyleSheet.create({
  badge: { alignSelf: 'center' },
  card: { gap: spacing.md },
});
