const known = new WeakMap<object, Map<string, unknown>>();

/**
 * Keeps what was worked out from a list as long as the list itself, which never changes: an answer is given anew at
 * each letter typed. `what` names it, and always the same thing.
 */
export function kept<Value>(list: object, what: string, workOut: () => Value): Value {
  const values = known.get(list) ?? new Map<string, unknown>();
  known.set(list, values);
  if (!values.has(what)) values.set(what, workOut());
  return values.get(what) as Value;
}
