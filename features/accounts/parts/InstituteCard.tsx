/*
 * Draws the institute from the tenant profile query on a framed board: a caption and the code on
 * the first line, the logo and the name on the second. The code block and the name each measure
 * themselves with useLayoutSize and draw their chalk decoration only once a size is known, so the
 * text comes first and the strokes follow in a later render.
 */
import { StyleSheet, View } from 'react-native';

import { instituteLogoUrl } from '../../../core/institute/brand';
import { useTenantProfile } from '../../../core/institute/queries';
import { strings } from '../../../core/text/strings';
import { BoardFrame, font, Icon, LogoBubble, Text, theme } from '../../../ui';
import { boardKit, ChalkCircle, ChalkFrame, ChalkStroke, roughLinePath, useLayoutSize } from '../../../ui/chalk';
import { Svg } from '../../../ui/svg';

/** The institute's name, logo and code. Renders nothing until they are loaded. */
export function InstituteCard() {
  // Only the data is read, so a query that fails without any data leaves the card out too, with no
  // message.
  const { data: institute } = useTenantProfile();
  if (!institute) return null;
  const { ink, ink2 } = theme();
  return (
    <BoardFrame caption={strings.institute.poweredBy} testID="institute-card">
      <View style={styles.line}>
        <View style={styles.caption}>
          <Icon name="building" size={18} color={ink2} />
          <Text style={[styles.captionText, { color: ink }]}>{strings.institute.cardTitle}</Text>
        </View>
        <CodeBlock code={institute.code} />
      </View>
      <View style={[styles.line, styles.identity]}>
        <View style={styles.logo}>
          <LogoBubble uri={instituteLogoUrl(institute.logoPath)} name={institute.name} size={52} />
          <ChalkCircle size={60} color={boardKit().writing} opacity={0.6} width={1.6} seed={7} />
        </View>
        <UnderlinedName name={institute.name} />
      </View>
    </BoardFrame>
  );
}

/**
 * The chalk frame takes the measured size of the whole block. The view is one accessible element
 * labelled with both the caption and the code, so a screen reader reads them together.
 */
function CodeBlock({ code }: { code: string }) {
  const [size, measured] = useLayoutSize();
  const { ink, ink3, secondary } = theme();
  const label = strings.institute.codeLabel;
  return (
    <View accessible role="group" aria-label={`${label} ${code}`} style={styles.code} {...measured}>
      {size && <ChalkFrame w={size.w} h={size.h} color={secondary} radius={6} opacity={0.75} />}
      <Text style={[styles.codeLabel, { color: ink3 }]}>{label}</Text>
      <Text selectable style={[styles.codeText, font(700, 'display'), { color: ink }]}>
        {code}
      </Text>
    </View>
  );
}

/**
 * The inner view is measured because the outer one has flex 1 and fills the row, while the inner
 * one shrinks to the width of the text.
 */
function UnderlinedName({ name }: { name: string }) {
  const [size, measured] = useLayoutSize();
  const { ink, secondary } = theme();
  // The underline follows the text up to a width of 220: a name measured at 150 gets a line of
  // 150, one at 300 gets 220. The fallback of 0 is never drawn, because the Svg waits for a size.
  const width = Math.min(size?.w ?? 0, 220);
  return (
    <View style={styles.name}>
      <View {...measured}>
        <Text numberOfLines={2} style={[styles.nameText, font(700, 'display'), { color: ink }]}>
          {name}
        </Text>
      </View>
      {size && (
        <Svg width={width} height={8}>
          <ChalkStroke d={roughLinePath(width, size.w + 3, 1.1)} color={secondary} opacity={1} width={2.4} />
        </Svg>
      )}
    </View>
  );
}

/**
 * The logo box has the chalk circle's size of 60, so the bubble of 52 centred in it leaves 4 on
 * each side. Change these sizes together.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  captionText: { fontSize: 14, fontWeight: '600' },
  code: { alignItems: 'center', paddingHorizontal: 14, paddingVertical: 6 },
  codeLabel: { fontSize: 10.5 },
  codeText: { fontSize: 17, lineHeight: 24 },
  identity: { justifyContent: 'flex-start' },
  logo: { width: 60, height: 60, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, alignItems: 'flex-start' },
  nameText: { fontSize: 19, lineHeight: 28 },
});
