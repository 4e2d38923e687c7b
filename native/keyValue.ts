import { openDatabaseSync } from 'expo-sqlite';

const db = openDatabaseSync('velmora-keys.db');
db.execSync(
  'pragma journal_mode = wal; create table if not exists entries (key text primary key, value text not null) without rowid',
);

/** Small texts kept on the device: preferences, settings, watermarks. Lists of records live in the database. */
export const keyValue = {
  /** The synchronous reads below may be used after it; on the phone that is at once. */
  ready: Promise.resolve(),

  get(key: string): string | null {
    return db.getFirstSync<{ value: string }>('select value from entries where key = ?', key)?.value ?? null;
  },

  keys(): string[] {
    return db.getAllSync<{ key: string }>('select key from entries').map((row) => row.key);
  },

  set: (key: string, value: string): Promise<void> => keyValue.write({ [key]: value }),
  remove: (key: string): Promise<void> => keyValue.write({ [key]: null }),

  /** Writes all of the changes or none of them; null removes. */
  async write(changes: Record<string, string | null>): Promise<void> {
    // Two statements, one transaction, and no await in between: nothing else can slip into it.
    db.withTransactionSync(() => {
      const json = JSON.stringify(changes);
      db.runSync('delete from entries where key in (select key from json_each(?) where value is null)', json);
      db.runSync(
        'insert or replace into entries select key, value from json_each(?) where value is not null',
        json,
      );
    });
  },
};
