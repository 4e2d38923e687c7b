interface Known<Result> {
  found?: { result: Result };
  /** What is known with one argument more: what was worked out of a list goes when that goes. */
  lists?: WeakMap<object, Known<Result>>;
  others?: Map<unknown, Known<Result>>;
}

/** Does some work once: the same arguments give the same result again. Lists never change, so they are told by themselves. */
export function kept<Args extends unknown[], Result>(
  work: (...args: Args) => Result,
): (...args: Args) => Result {
  const all: Known<Result> = {};
  return (...args) => {
    const known = args.reduce(withOneMore, all) as Known<Result>;
    known.found ??= { result: work(...args) };
    return known.found.result;
  };
}

function withOneMore<Result>(known: Known<Result>, arg: unknown): Known<Result> {
  const isList = typeof arg === 'object' && arg !== null;
  const next = isList ? (known.lists ??= new WeakMap()) : (known.others ??= new Map());
  const before = next.get(arg as object);
  if (before) return before;
  const more = {};
  next.set(arg as object, more);
  return more;
}
