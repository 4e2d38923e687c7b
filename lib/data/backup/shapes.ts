import shapes from './recordShapes.json';

/**
 * What a value has to be: a list of things of that shape; an object with those fields, where "?" marks what may be missing
 * and "*" stands for every name; or "text", "number", "boolean". Null lets anything pass.
 */
type Shape = string | null | undefined | readonly Shape[] | Fields;
type Fields = { readonly [field: string]: Shape };

/** By the names that lists and settings have in a backup. What isn't among them no screen relies on. */
export const SHAPES: Record<string, Shape> = shapes;

const EMPTY: Record<string, unknown> = { text: '', number: 0, boolean: false };

/** What is absent or null fits, but for a thing of a list. */
export function fits(value: unknown, shape: Shape): boolean {
  if ((value ?? null) === null || !shape) return true;
  if (typeof shape === 'string') return typeof value === typeof EMPTY[shape];
  if (!isList(shape)) {
    const isObject = typeof value === 'object' && !Array.isArray(value);
    return isObject && Object.entries(value!).every(([name, field]) => fits(field, fieldOf(shape, name)));
  }
  const [thing] = shape;
  const isThing = (one: unknown) => (one !== null || typeof thing === 'string') && fits(one, thing);
  return Array.isArray(value) && value.every(isThing);
}

/** A value that fits, with something in each field that screens take for given. */
export function filled(value: unknown, shape: Shape): unknown {
  if (!shape || typeof shape === 'string') return value ?? EMPTY[shape ?? ''];
  // Null among others says something of its own: in the order of a rota, it is the owner's turn.
  if (isList(shape)) return ((value ?? []) as unknown[]).map((one) => one && filled(one, shape[0]));
  const fields = { ...(value as Record<string, unknown> | null) };
  const needed = Object.keys(shape).filter((name) => !/[?*]$/.test(name));
  for (const name of [...needed, ...Object.keys(fields)]) {
    const field = fieldOf(shape, name);
    if (name in shape || (fields[name] ?? null) !== null) fields[name] = filled(fields[name], field);
    // For a list that is absent there is an empty one, for null there isn't.
    else if (typeof field === 'object') delete fields[name];
  }
  return fields;
}

const isList = (shape: Shape): shape is readonly Shape[] => Array.isArray(shape);
const fieldOf = (shape: Fields, name: string): Shape => shape[name] ?? shape[`${name}?`] ?? shape['*'];
