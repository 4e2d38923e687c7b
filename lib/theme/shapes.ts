/** A shape of a drawing kept as data; the icons use a 24 × 24 grid with its origin at the top left. */
export type Shape =
  | { kind: 'rect'; x: number; y: number; width: number; height: number; rx: number }
  | { kind: 'circle'; cx: number; cy: number; r: number }
  | { kind: 'ellipse'; cx: number; cy: number; rx: number; ry: number }
  | { kind: 'path'; d: string };

export function rect(x: number, y: number, width: number, height: number, rx: number): Shape {
  return { kind: 'rect', x, y, width, height, rx };
}

export function circle(cx: number, cy: number, r: number): Shape {
  return { kind: 'circle', cx, cy, r };
}

export function ellipse(cx: number, cy: number, rx: number, ry: number): Shape {
  return { kind: 'ellipse', cx, cy, rx, ry };
}

export function path(d: string): Shape {
  return { kind: 'path', d };
}
