/** Gradient stops take a colour and its opacity apart. */
export function splitOpacity(color: string) {
  const rgba = /^rgba\(([^,]+),([^,]+),([^,]+),([^,]+)\)$/.exec(color);
  if (rgba) {
    const [r, g, b, opacity] = rgba.slice(1).map(Number);
    return { color: `rgb(${r},${g},${b})`, opacity };
  }
  if (/^#[0-9a-f]{8}$/i.test(color)) return { color: color.slice(0, 7), opacity: parseInt(color.slice(7), 16) / 255 };
  return { color, opacity: 1 };
}
