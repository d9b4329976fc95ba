/**
 * Adds the fonts by script, not in a style sheet: whenever another font is added to a sheet, the browser loads all of
 * the sheet's fonts again and repeats the layout of all text.
 */
export async function loadFaces(addresses: Record<string, string>) {
  const faces = Object.entries(addresses).map(([name, address]) => new FontFace(name, `url(${address})`));
  await Promise.all(faces.map((face) => face.load()));
  const known = document.fonts as unknown as Set<FontFace>;
  faces.forEach((face) => known.add(face));
}
