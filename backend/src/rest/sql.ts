import type { Table } from './catalogue';
import { notUnderstood, RestError } from './errors';
import { parseList, type Condition, type Query, type Selected } from './query';

/** The hosted service cuts longer answers without a word, so this one does too. */
export const mostRows = 1000;

export interface Answer {
  /** A JSON list, or null when none was asked for. */
  body: string | null;
  rows: number;
  /** How many there are with those that this answer leaves out, when that was asked for. */
  total?: number;
}

/** Postgres writes the JSON, so that whole numbers and money are JSON numbers on both databases. */
export const asJson = (rows: string, total = '') =>
  `select coalesce(json_agg(_row), '[]')::text as body, count(*)::int as rows ${total} from (${rows}) _row`;

export const quoted = (name: string) => `"${name.replaceAll('"', '""')}"`;

/** A statement in the making: what comes from the request is bound, never written into the text. */
export class Statement {
  readonly params: unknown[] = [];

  constructor(readonly table: Table) {}

  bind(value: unknown): string {
    return `$${this.params.push(value)}`;
  }

  column(name: string): string {
    if (this.table.columns.has(name)) return quoted(name);
    throw new RestError(400, '42703', `column ${this.table.name}.${name} does not exist`);
  }

  written(name: string): string {
    if (this.table.columns.has(name)) return quoted(name);
    const message = `Could not find the '${name}' column of '${this.table.name}' in the schema cache`;
    throw new RestError(400, 'PGRST204', message);
  }

  where(conditions: Condition[]): string {
    return conditions.length > 0 ? `where ${conditions.map((one) => this.condition(one)).join(' and ')}` : '';
  }

  /** The columns, order and part asked for, out of a table or of the rows just written. */
  selection(from: string, query: Query, limit = query.limit): string {
    const order = query.order.map(
      ({ column, direction, nulls }) =>
        `${this.column(column)} ${direction} ${nulls ? `nulls ${nulls}` : ''}`,
    );
    return [
      `select ${query.select.map((selected) => this.selected(selected)).join(', ')} from ${from}`,
      order.length > 0 && `order by ${order.join(', ')}`,
      limit !== undefined && `limit ${limit}`,
      query.offset > 0 && `offset ${query.offset}`,
    ]
      .filter(Boolean)
      .join(' ');
  }

  private selected({ column, alias, asText }: Selected): string {
    if (column === '*') return '*';
    return `${this.column(column)}${asText ? '::text' : ''} as ${quoted(alias ?? column)}`;
  }

  private condition(condition: Condition): string {
    const sql = 'join' in condition ? this.group(condition) : this.comparison(condition);
    return condition.not ? `not (${sql})` : sql;
  }

  private group({ join, conditions }: Extract<Condition, { join: string }>): string {
    return `(${conditions.map((one) => this.condition(one)).join(` ${join} `)})`;
  }

  private comparison({ column, operator, value }: Extract<Condition, { column: string }>): string {
    const left = this.column(column);
    const type = this.table.columns.get(column);
    if (operator === 'is' && truths.includes(value)) return `${left} is ${value.replace('_', ' ')}`;
    if (operator === 'in') return `${left} = any((${this.bind(parseList(value))}::text[])::${type}[])`;
    if (operator === 'like' || operator === 'ilike') {
      // The asterisk stands for the percent sign, which addresses have to escape.
      return `${left} ${operator} ${this.bind(value.replaceAll('*', '%'))}::text`;
    }
    const sign = signs.get(operator);
    if (sign) return `${left} ${sign} (${this.bind(value)}::text)::${type}`;
    throw notUnderstood(`filter (${operator}.${value})`);
  }
}

const truths = ['null', 'not_null', 'true', 'false', 'unknown'];
const signs = new Map([
  ['eq', '='],
  ['neq', '<>'],
  ['gt', '>'],
  ['gte', '>='],
  ['lt', '<'],
  ['lte', '<='],
  ['cs', '@>'],
  ['cd', '<@'],
  ['ov', '&&'],
]);
