import type { Caller } from '../types';

/** What a client asked to hear of: the changes of a table, maybe only of the rows with one value. */
export interface Binding {
  id: number;
  event: string;
  schema: string;
  table?: string;
  filter?: string;
}

/** A subscription of a device. */
export interface Channel {
  caller: Caller;
  bindings: Binding[];
  send(event: string, payload: object): void;
}

let lastId = 0;

/** The client compares the answer with what it sent, so each binding goes back as it came, with an id. */
export function bindingsOf(asked: Omit<Binding, 'id'>[]): Binding[] {
  return asked.map((binding) => {
    if (binding.filter && !conditionOf(binding.filter))
      throw new Error(`Filter not supported: ${binding.filter}`);
    return { ...binding, id: ++lastId };
  });
}

/** Whether the binding asks for this row. Given a key only, what the key leaves open counts as asked. */
export function asksFor({ filter }: Binding, row: Record<string, unknown>): boolean {
  const condition = filter && conditionOf(filter);
  if (!condition) return true;
  const value = row[condition.column];
  return value === undefined || String(value) === condition.value;
}

function conditionOf(filter: string) {
  const [, column, value] = /^(\w+)=eq\.(.*)$/.exec(filter) ?? [];
  return column !== undefined && value !== undefined ? { column, value } : null;
}
