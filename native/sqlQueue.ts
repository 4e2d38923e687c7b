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

/** The device could not read or write, mostly for want of room. */
export class DeviceError extends Error {}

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
  const told = <T>(work: Promise<T>): Promise<T> =>
    work.catch((error: Error) => {
      throw new DeviceError(error.message, { cause: error });
    });
  const direct: Statements = {
    run: (sql, params = []) => told(connection.run(sql, params)),
    all: <Row>(sql: string, params: SqlValue[] = []) => told(connection.all<Row>(sql, params)),
  };
  return {
    run: (sql, params) => next(() => direct.run(sql, params)),
    all: <Row>(sql: string, params?: SqlValue[]) => next(() => direct.all<Row>(sql, params)),
    exec: (script) => next(() => told(connection.exec(script))),
    transaction: (work) =>
      next(async () => {
        await direct.run('begin immediate');
        try {
          const result = await work(direct);
          await direct.run('commit');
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
