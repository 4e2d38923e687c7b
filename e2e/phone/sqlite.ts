/*
 * Plays the native half of the database package with sql.js. A database object prepares a
 * statement object, which from then on holds the sql.js statement and gives out its rows. Both get
 * their methods in pairs from `inBothWays`.
 */
import initSqlJs, { type Database, type SqlValue, type Statement } from 'sql.js';

import { Emitter } from './standIns';

/** The database package's native side, over files that live in memory. */
export async function sqliteModule(files: Map<string, Database>): Promise<object> {
  const sqlite = await initSqlJs();

  class NativeDatabase extends Emitter {
    constructor(path: string) {
      super();
      // A path opened before gives the same database, and `close` does nothing, so the data
      // outlives the object that wrote it.
      const file = files.get(path) ?? new sqlite.Database();
      files.set(path, file);
      inBothWays(this, {
        init() {},
        close() {},
        exec: (script: string) => void file.exec(script),
        prepare: (statement: NativeStatement, sql: string) => statement.prepare(file, sql),
      });
    }
  }

  class NativeStatement extends Emitter {
    prepare(file: Database, sql: string) {
      const statement = file.prepare(sql);
      const step = () => (statement.step() ? statement.get() : null);
      inBothWays(this, {
        step,
        run(_: unknown, values: Record<string, SqlValue>) {
          // Values are bound by their order; their keys are ignored.
          statement.bind(Object.values(values));
          // This step executes the statement and takes its first row, or `[]` if there is none.
          // `getAll` then goes on from the second.
          return { firstRowValues: step() ?? [], changes: file.getRowsModified(), lastInsertRowId: 0 };
        },
        getAll: () => rowsOf(statement),
        getColumnNames: () => statement.getColumnNames(),
        reset: () => void statement.reset(),
        finalize: () => void statement.free(),
      });
    }
  }

  return { defaultDatabaseDirectory: '/SQLite', NativeDatabase, NativeStatement };
}

/** Each method exists twice: "runSync" and "runAsync". */
function inBothWays(on: object, methods: Record<string, (...given: never[]) => unknown>) {
  for (const [name, method] of Object.entries(methods))
    Object.assign(on, {
      [`${name}Sync`]: method,
      // Being async, it turns a throw of the method into a rejected promise.
      [`${name}Async`]: async (...given: never[]) => method(...given),
    });
}

function rowsOf(statement: Statement): SqlValue[][] {
  const rows = [];
  while (statement.step()) rows.push(statement.get());
  return rows;
}
