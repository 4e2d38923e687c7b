/*
 * A signature is the path of a drawing, "M12.0 40.5 L13.5 41.0": each stroke begins with an M, where the finger came
 * down. The backend takes no other form from the page that clients sign on.
 */

export const strokeFrom = (path: string, x: number, y: number): string => `${path} M${point(x, y)}`.trim();

export const strokeTo = (path: string, x: number, y: number): string => `${path} L${point(x, y)}`;

const point = (x: number, y: number): string => `${x.toFixed(1)} ${y.toFixed(1)}`;

const STEP = /[ML]-?\d+(\.\d+)? -?\d+(\.\d+)?/g;

/** Only what can be drawn. A phone crashes over a path that it can't read, and strangers may have sent this one. */
export const drawable = (path: string): string => (path.match(STEP) ?? []).join(' ').replace(/^L[^M]*/, '');
