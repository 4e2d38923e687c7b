import initSqlJs, { type Database } from 'sql.js';

import { oneAtATime, type Sql, type SqlValue } from '@/native/sqlQueue';

/** A real SQLite database that lives in memory, for tests in Node. */
export async function memorySql(): Promise<Sql> {
  return (await memoryFile()).open();
}

/** A database file whose process can be killed and started again. */
export interface MemoryFile {
  open(): Sql;
  /** Does something that the process now running keeps on the device. */
  step: Step;
  /** The process dies just before it does that many more steps; what it had not committed is gone. */
  killAfter(steps: number): void;
}

export type Step = <T>(work: () => T) => Promise<T>;

export async function memoryFile(): Promise<MemoryFile> {
  const db: Database = new (await sqlJs).Database();
  let running = { left: Infinity };
  const file: MemoryFile = {
    open() {
      running.left = 0;
      if (inTransaction(db)) db.run('rollback');
      const process = (running = { left: Infinity });
      const step: Step = async (work) => {
        if (process.left <= 0) throw new Error('The process was killed');
        process.left -= 1;
        return work();
      };
      file.step = step;
      return oneAtATime({
        exec: (script) => step(() => void db.exec(script)),
        run: (sql, params) => step(() => void db.run(sql, params)),
        all: <Row>(sql: string, params: SqlValue[]) => step(() => select(db, sql, params) as Row[]),
        close: async () => undefined,
      });
    },
    step: async (work) => work(),
    killAfter(steps) {
      running.left = steps;
    },
  };
  return file;
}

const sqlJs = initSqlJs();

function select(db: Database, sql: string, params: SqlValue[]): unknown[] {
  const statement = db.prepare(sql, params);
  try {
    const rows = [];
    while (statement.step()) rows.push(statement.getAsObject());
    return rows;
  } finally {
    statement.free();
  }
}

function inTransaction(db: Database): boolean {
  try {
    db.run('begin');
  } catch {
    return true;
  }
  db.run('commit');
  return false;
}
