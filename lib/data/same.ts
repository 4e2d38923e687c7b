const MOMENT = /^\d{4}-\d\d-\d\dT/;

/**
 * Whether two values say the same. The database gives objects back with their names in another order, writes moments in
 * its own way, and null where nothing was given.
 */
export function same(one: unknown, other: unknown): boolean {
  if (one === other || (one ?? null) === (other ?? null)) return true;
  if (typeof one === 'string' && typeof other === 'string')
    return MOMENT.test(one) && MOMENT.test(other) && Date.parse(one) === Date.parse(other);
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return false;
  if (Array.isArray(one) !== Array.isArray(other)) return false;
  const [a, b] = [one, other] as Record<string, unknown>[] as [
    Record<string, unknown>,
    Record<string, unknown>,
  ];
  return Object.keys({ ...a, ...b }).every((name) => same(a[name], b[name]));
}
