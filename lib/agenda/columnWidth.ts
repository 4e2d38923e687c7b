/**
 * How wide each column of a timeline is: an equal share of the room, or `wanted` where that is too little, and they go on
 * beside the screen. A column that lacks a few pixels would look cut by mistake, and hide that there are more: then they
 * are a little narrower and fit, or wider, so that the last one in sight is cut in its middle.
 */
export function columnWidth(
  room: number,
  count: number,
  wanted: number,
): { width: number; scrolls: boolean } {
  const least = 0.93 * wanted;
  const share = room / count;
  if (count === 1 || share >= least) return { width: share, scrolls: false };
  const inSight = room / wanted;
  const cut = inSight % 1;
  if (cut > 0.2 && cut < 0.8) return { width: wanted, scrolls: true };
  const whole = Math.max(1, Math.floor(inSight - 0.5));
  return { width: Math.max(least, room / (whole + 0.5)), scrolls: true };
}
