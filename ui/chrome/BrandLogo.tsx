/*
 * Shows either the institute's own logo image or the built-in drawing. `BrandLogo` just picks the
 * branch, so the profile and logo hooks run only where `tenant` is set. While there is no logo
 * address, the tenant branch falls back to the drawing with the same props.
 */
import { Image, View, type StyleProp, type ViewStyle } from 'react-native';

import { useTenantLogoUrl, useTenantProfile } from '../../core/institute/queries';
import { colors, radius, shadow, spacing } from '../../core/theme/tokens';
import { Logo, LogoMark } from '../art';

interface Props {
  width?: number;
  variant?: 'lockup' | 'seal';
  /** Puts the logo on a white plate, for backgrounds on which it would be hard to see. */
  plate?: boolean;
  /**
   * Applies to the logo itself, which on a plate lies inside the padding; `plateStyle` is for the
   * plate.
   */
  style?: StyleProp<ViewStyle>;
  plateStyle?: StyleProp<ViewStyle>;
  /** Shows the institute's logo where it has one. */
  tenant?: boolean;
}

export function BrandLogo({ tenant = false, ...props }: Props) {
  return tenant ? <TenantLogo {...props} /> : <ProductLogo {...props} />;
}

/**
 * An institute's image uses just `width` and `style`; the variant and plate props matter only for
 * the fallback. The image box is square, and "contain" fits a wide logo into it without cropping.
 */
function TenantLogo(props: Omit<Props, 'tenant'>) {
  const { data: profile } = useTenantProfile();
  const uri = useTenantLogoUrl();
  const { width = 220, style } = props;
  // This return must stay below both hooks, because React needs them to run in the same order on
  // every render.
  if (!uri) return <ProductLogo {...props} />;
  return (
    <View style={style}>
      <Image
        source={{ uri }}
        style={{ width, height: width }}
        resizeMode="contain"
        accessibilityLabel={profile?.name || 'logo'}
      />
    </View>
  );
}

function ProductLogo({ width = 220, variant = 'lockup', plate = false, style, plateStyle }: Omit<Props, 'tenant'>) {
  const Drawing = variant === 'seal' ? LogoMark : Logo;
  const logo = (
    <View style={[centred, style]}>
      <Drawing size={width} label="logo" />
    </View>
  );
  // Without a plate, `plateStyle` has no effect.
  if (!plate) return logo;
  return (
    <View
      style={[
        centred,
        shadow.card,
        { backgroundColor: colors.white, borderRadius: radius.xl },
        { paddingVertical: spacing.md, paddingHorizontal: spacing.lg },
        plateStyle,
      ]}
    >
      {logo}
    </View>
  );
}

const centred: ViewStyle = { alignItems: 'center', alignSelf: 'center' };
