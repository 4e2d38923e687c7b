import { asCaller } from '../caller';
import type { Db } from '../types';

import { asksFor, type Channel } from './channel';

type Row = Record<string, unknown>;

const NO_RIGHT_TO_TABLE = '42501';

/** What the triggers tell of one statement. */
interface Change {
  schema: string;
  table: string;
  type: 'INSERT' | 'UPDATE';
  keys: Row[];
}

/** Takes the messages of the triggers, in order, and passes the rows on to the channels that may see them. */
export function feedTo(db: Db, channels: Set<Channel>): (message: string) => void {
  let waiting: Change[] = [];
  let busy = false;

  async function pass() {
    busy = true;
    while (waiting.length > 0) {
      const changes = joined(waiting);
      waiting = [];
      for (const change of changes) {
        const told = await Promise.allSettled([...channels].map((channel) => tell(db, channel, change)));
        for (const result of told) if (result.status === 'rejected') console.error(result.reason);
      }
    }
    busy = false;
  }

  return (message) => {
    waiting.push(JSON.parse(message) as Change);
    if (!busy) void pass();
  };
}

/** A large push announces its rows in many messages; together they cost each channel one query. */
function joined(changes: Change[]): Change[] {
  const result: Change[] = [];
  for (const change of changes) {
    const last = result.at(-1);
    if (last?.schema === change.schema && last.table === change.table && last.type === change.type) {
      last.keys.push(...change.keys);
    } else {
      result.push(change);
    }
  }
  return result;
}

async function tell(db: Db, channel: Channel, change: Change): Promise<void> {
  const { schema, table, type } = change;
  const bindings = channel.bindings.filter(
    (asked) =>
      asked.schema === schema &&
      (asked.table ?? table) === table &&
      (asked.event === '*' || asked.event === type),
  );
  const keys = change.keys.filter((key) => bindings.some((binding) => asksFor(binding, key)));
  if (keys.length === 0) return;

  for (const record of await visibleRows(db, channel, change, keys)) {
    const ids = bindings.filter((binding) => asksFor(binding, record)).map((binding) => binding.id);
    if (ids.length === 0) continue;
    // Values are JSON already, so the client needs no column types to read them.
    const data = {
      schema,
      table,
      type,
      commit_timestamp: new Date().toISOString(),
      columns: [],
      errors: null,
      record,
      old_record: {},
    };
    channel.send('postgres_changes', { ids, data });
  }
}

/** Read as the subscriber: the row policies decide. */
async function visibleRows(
  db: Db,
  { caller }: Channel,
  { schema, table }: Change,
  keys: Row[],
): Promise<Row[]> {
  const name = `"${schema}"."${table}"`;
  const key = Object.keys(keys[0]!).map((column) => `"${column}"`);
  try {
    const rows = await asCaller(db, { caller, readOnly: true }, (tx) =>
      tx.query<{ row: Row }>(
        `select to_json(changed) as row
         from jsonb_populate_recordset(null::${name}, ($1::text)::jsonb) key join ${name} changed using (${key.join()})`,
        [JSON.stringify(keys)],
      ),
    );
    return rows.map(({ row }) => row);
  } catch (error) {
    if ((error as { code?: string }).code === NO_RIGHT_TO_TABLE) return [];
    throw error;
  }
}
