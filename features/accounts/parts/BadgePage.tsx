import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { SectionCard, spacing, theme } from '../../../ui';
import { ChalkCircle } from '../../../ui/chalk';
import { Ionicon, type IoniconName } from '../../../ui/icons';
import { CardTitle } from './CardTitle';
import { CentredPage } from './CentredPage';

type Props = { icon: IoniconName; tone?: 'primary' | 'success'; title: string; children: ReactNode };

/** A badge, and under it a card with a title and what is asked. */
export function BadgePage({ icon, tone = 'primary', title, children }: Props) {
  const { primarySoft, primaryText, success, successSoft } = theme();
  const [color, fill] = tone === 'success' ? [success, successSoft] : [primaryText, primarySoft];
  return (
    <CentredPage>
      <View style={styles.badge}>
        <ChalkCircle size={BADGE} color={color} fill={fill} seed={icon.length} />
        <View style={styles.icon}>
          <Ionicon name={icon} size={34} color={color} />
        </View>
      </View>
      <SectionCard style={styles.card}>
        <CardTitle>{title}</CardTitle>
        {children}
      </SectionCard>
    </CentredPage>
  );
}

const BADGE = 76;

const styles = StyleSheet.create({
  badge: { width: BADGE, height: BADGE, alignSelf: 'center' },
  icon: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  card: { gap: spacing.md },
});
