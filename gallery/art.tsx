/*
 * Shows the logos, the flag and the brand marks, most of them at several sizes, so that lost
 * detail at 20 and rough edges at 200 can be seen side by side.
 */
import { Logo, LogoMark, MakerLogo, SyrianFlag } from '../ui/art';
import { BrandLogo, LogoBubble } from '../ui/chrome';
import { Shown } from './Shown';

/**
 * The sizes also serve as React keys, so they must differ.
 */
const SIZES = [20, 40, 84, 200];

export default function ArtPage() {
  return (
    <>
      <Shown name="LogoMark" row>
        {SIZES.map((size) => (
          <LogoMark key={size} size={size} />
        ))}
      </Shown>
      <Shown name="Logo" row>
        {SIZES.map((size) => (
          <Logo key={size} size={size} />
        ))}
      </Shown>
      <Shown name="SyrianFlag, MakerLogo" row>
        {SIZES.map((size) => (
          <SyrianFlag key={size} height={size} />
        ))}
        <MakerLogo />
      </Shown>
      <Shown name="LogoBubble: the product's mark, monograms, a picture" row>
        <LogoBubble brand size={84} style={{ borderRadius: 28 }} />
        <LogoBubble name="مدرسة الأمل" size={52} />
        <LogoBubble name="معهد النور" />
        <LogoBubble uri={PICTURE} name="معهد النور" size={96} />
      </Shown>
      <Shown name="BrandLogo: seal, on a plate" row>
        <BrandLogo variant="seal" width={72} />
        <BrandLogo width={140} plate />
      </Shown>
    </>
  );
}

/**
 * The picture is inside the address itself and needs no network. Encoding is required because the
 * `#` of the fill colour would otherwise begin the URL's fragment and cut the image short. The
 * constant stands below the page, which reads it only on rendering.
 */
const PICTURE = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><circle cx="20" cy="20" r="18" fill="#c9a227"/></svg>',
)}`;
