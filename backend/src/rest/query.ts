import { notUnderstood } from './errors';

/** What the address of a request asks for; nothing in it has been compared with the database yet. */
export interface Query {
  select: Selected[];
  where: Condition[];
  order: { column: string; direction: 'asc' | 'desc'; nulls?: 'first' | 'last' }[];
  limit?: number;
  offset: number;
  /** The columns to write, when the rows don't all have the same. */
  columns?: string[];
  onConflict?: string[];
}

/** A column, or `*` for all. */
export interface Selected {
  column: string;
  alias?: string;
  asText?: boolean;
}

export type Condition = { not: boolean } & (
  { join: 'and' | 'or'; conditions: Condition[] } | { column: string; operator: string; value: string }
);

export function parseQuery(params: URLSearchParams): Query {
  const query: Query = { select: [{ column: '*' }], where: [], order: [], offset: 0 };
  for (const [key, value] of params) {
    const join = /^(not\.)?(and|or)$/.exec(key);
    if (key === 'select') query.select = split(value).map(parseSelected);
    else if (key === 'order') query.order = split(value).map(parseOrder);
    else if (key === 'limit') query.limit = wholeNumber(value);
    else if (key === 'offset') query.offset = wholeNumber(value);
    else if (key === 'columns') query.columns = split(value).map(unquote);
    else if (key === 'on_conflict') query.onConflict = split(value).map(unquote);
    else if (join) query.where.push(parseGroup(Boolean(join[1]), join[2]!, value));
    else query.where.push(parseFilter(key, value));
  }
  return query;
}

/** The parts of a list `(a,"b,c")` */
export function parseList(text: string): string[] {
  const inner = /^\((.*)\)$/s.exec(text)?.[1];
  if (inner === undefined) throw notUnderstood(`list (${text})`);
  return inner === '' ? [] : split(inner).map(unquote);
}

/** No other cast than to text: a stored text that is read as JSON may be nested deeply enough to break the database. */
function parseSelected(text: string): Selected {
  const [, alias, column, cast] = /^(?:(\w+):)?(\*|\w+)(::text)?$/.exec(text) ?? [];
  if (!column) throw notUnderstood(`select parameter (${text})`);
  return { column, alias, asText: Boolean(cast) };
}

function parseOrder(text: string): Query['order'][number] {
  const [, column, direction, nulls] = /^(\w+)(?:\.(asc|desc))?(?:\.nulls(first|last))?$/.exec(text) ?? [];
  if (!column) throw notUnderstood(`order (${text})`);
  return {
    column,
    direction: (direction ?? 'asc') as 'asc' | 'desc',
    nulls: nulls as 'first' | 'last' | undefined,
  };
}

/** `eq.5`, `not.is.null`, `in.(1,2)` */
function parseFilter(column: string, text: string): Condition {
  const [, not, operator, value] = /^(not\.)?([a-z]+)\.(.*)$/s.exec(text) ?? [];
  if (!operator || value === undefined) throw notUnderstood(`filter (${text})`);
  return { not: Boolean(not), column, operator, value };
}

/** `(name.eq."x, y",and(day.gt.1,day.lt.5))` */
function parseGroup(not: boolean, join: string, text: string): Condition {
  const inner = /^\((.*)\)$/s.exec(text)?.[1];
  if (!inner) throw notUnderstood(`logic tree (${text})`);
  const conditions = split(inner).map((part) => {
    const group = /^(not\.)?(and|or)(\(.*\))$/s.exec(part);
    if (group) return parseGroup(Boolean(group[1]), group[2]!, group[3]!);
    const dot = part.indexOf('.');
    const filter = parseFilter(part.slice(0, dot), part.slice(dot + 1));
    // Alone in the address a value stands as it is; only here and in lists may it be quoted.
    return 'value' in filter ? { ...filter, value: unquote(filter.value) } : filter;
  });
  return { not, join: join as 'and' | 'or', conditions };
}

/** Splits at the commas that stand neither in quotes nor in brackets. */
function split(text: string): string[] {
  const parts = [''];
  let depth = 0;
  let quoted = false;
  for (const [sign] of text.matchAll(/\\?./gs)) {
    if (sign === '"') quoted = !quoted;
    else if (!quoted && '([{'.includes(sign)) depth += 1;
    else if (!quoted && ')]}'.includes(sign)) depth -= 1;
    if (sign === ',' && !quoted && depth === 0) parts.push('');
    else parts[parts.length - 1] += sign;
  }
  return parts;
}

function unquote(text: string): string {
  return /^".*"$/s.test(text) ? text.slice(1, -1).replace(/\\(.)/gs, '$1') : text;
}

function wholeNumber(text: string): number {
  if (!/^\d+$/.test(text)) throw notUnderstood(`number (${text})`);
  return Number(text);
}
