export type SqlValue = string | number | null;

/** One statement after the other; parameters are bound by `?`. */
export interface Statements {
  run(sql: string, params?: SqlValue[]): Promise<void>;
  all<Row>(sql: string, params?: SqlValue[]): Promise<Row[]>;
}

export interface Sql extends Statements {
  /** Runs a script of several statements without parameters. */
  exec(script: string): Promise<void>;
  /** All of the work is kept or none of it. Only the handle given may be used inside. */
  transaction<T>(work: (tx: Statements) => Promise<T>): Promise<T>;
  /** Waits for what was asked before, then closes; whatever is asked after it fails. */
  close(): Promise<void>;
}

interface Connection {
  exec(script: string): Promise<void>;
  run(sql: string, params: SqlValue[]): Promise<void>;
  all<Row>(sql: string, params: SqlValue[]): Promise<Row[]>;
  close(): Promise<void>;
}

/**
 * Lets one piece of work at a time use the connection. A database has one connection here, so a statement sent
 * while a transaction waits for something would otherwise become part of it, and be undone with it.
 */
export function oneAtATime(connection: Connection): Sql {
  let last: Promise<unknown> = Promise.resolve();
  let closed = false;
  const next = <T>(work: () => Promise<T>): Promise<T> => {
    if (closed) return Promise.reject(new Error('The database is closed'));
    const turn = last.then(work);
    last = turn.catch(() => undefined);
    return turn;
  };
  const direct: Statements = {
    run: (sql, params = []) => connection.run(sql, params),
    all: (sql, params = []) => connection.all(sql, params),
  };
  return {
    run: (sql, params) => next(() => direct.run(sql, params)),
    all: <Row>(sql: string, params?: SqlValue[]) => next(() => direct.all<Row>(sql, params)),
    exec: (script) => next(() => connection.exec(script)),
    transaction: (work) =>
      next(async () => {
        await connection.run('begin immediate', []);
        try {
          const result = await work(direct);
          await connection.run('commit', []);
          return result;
        } catch (error) {
          await connection.run('rollback', []).catch(() => undefined);
          throw error;
        }
      }),
    close() {
      const end = next(() => connection.close());
      closed = true;
      return end;
    },
  };
}
