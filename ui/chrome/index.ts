export { BrandLogo } from './BrandLogo';
export { LogoBubble } from './LogoBubble';
export { monogram } from './monogram';
