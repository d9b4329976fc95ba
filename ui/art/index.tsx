/*
 * Turns the markup strings of the drawings into views of a fixed size, all through `Drawing`. The
 * logo and the maker's mark are built anew at each render with the theme's ink, while the square
 * mark and the flag keep their own colours.
 */
import { View } from 'react-native';

import { theme } from '../../core/theme/engine';
import { Markup } from '../svg';
import { flag, logo, logoMark, makerLogo } from './drawings';

interface DrawingProps {
  markup: string;
  width: number;
  height: number;
  label?: string;
}

/** Without a label the drawing is decoration: what stands around it says what it is. */
function Drawing({ markup, width, height, label }: DrawingProps) {
  return (
    <View style={{ width, height }} role={label ? 'img' : undefined} aria-label={label} aria-hidden={!label}>
      <Markup markup={markup} width={width} height={height} />
    </View>
  );
}

/** The product's mark over its name. */
export const Logo = ({ size, label }: { size: number; label?: string }) => (
  <Drawing markup={logo(theme().ink)} width={size} height={size} label={label} />
);

export const LogoMark = ({ size, label }: { size: number; label?: string }) => (
  <Drawing markup={logoMark} width={size} height={size} label={label} />
);

/**
 * The size equals the drawing's 84 by 78 view box, so one unit is one pixel.
 */
export const MakerLogo = () => <Drawing markup={makerLogo(theme().ink)} width={84} height={78} label="KAVRO" />;

/**
 * The flag is drawn 60 by 40, hence the factor 1.5; a height of 15 gives 22.5, rounded to 23.
 */
export const SyrianFlag = ({ height }: { height: number }) => (
  <Drawing markup={flag} width={Math.round(height * 1.5)} height={height} label="علم سوريا" />
);
