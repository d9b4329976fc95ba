/**
 * Faces of their own, outside any style sheet: those in a sheet are loaded anew, and all text laid out again, whenever
 * another font joins them there.
 */
export async function loadFaces(addresses: Record<string, string>) {
  const faces = Object.entries(addresses).map(([name, address]) => new FontFace(name, `url(${address})`));
  await Promise.all(faces.map((face) => face.load()));
  const known = document.fonts as unknown as Set<FontFace>;
  faces.forEach((face) => known.add(face));
}
