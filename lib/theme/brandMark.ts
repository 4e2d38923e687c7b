/** The product's mark on a 1024 × 1024 grid: a V whose last stroke ticks, on a rounded tile. */
export const BRAND_MARK = {
  grid: 1024,
  corner: 232,
  strokeWidth: 88,
  body: 'M336 336 500 752',
  lastStroke: 'M500 752 704 272',
  onLight: { tile: '#0A0A0B', body: '#FFFFFF', lastStroke: '#2EE59D' },
  onDark: { tile: '#FFFFFF', body: '#0A0A0B', lastStroke: '#008F5A' },
};

/** The mark as markup of its own, for printed documents and the app's icon files. */
export function brandMarkSvg(size: number): string {
  const { grid, corner, strokeWidth, body, lastStroke, onLight } = BRAND_MARK;
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 ${grid} ${grid}">` +
    `<rect width="${grid}" height="${grid}" rx="${corner}" fill="${onLight.tile}"/>` +
    `<g fill="none" stroke-width="${strokeWidth}" stroke-linecap="round">` +
    `<path d="${body}" stroke="${onLight.body}"/><path d="${lastStroke}" stroke="${onLight.lastStroke}"/>` +
    `</g></svg>`
  );
}
