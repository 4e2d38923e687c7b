import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import initSqlJs, { type Database, type SqlValue, type Statement } from 'sql.js';

import app from '../../app.json';

const ROOT = join(__dirname, '../..');

/** What stays on a phone when the app is closed. */
export interface Storage {
  safe: Map<string, string>;
  databases: Map<string, Database>;
}

export const emptyStorage = (): Storage => ({ safe: new Map(), databases: new Map() });

type Call = (...given: never[]) => unknown;
type Module = Record<string, unknown>;

const WINDOW = { width: 360, height: 740, scale: 3, fontScale: 1 };

/** The toolkit's own modules. A method that isn't named here does nothing. */
export const toolkitModules = (link: string | null): Record<string, Module> => ({
  PlatformConstants: constants({ Version: 36, reactNativeVersion: { major: 0, minor: 85, patch: 3 } }),
  DeviceInfo: constants({ isEdgeToEdge: true, Dimensions: { window: WINDOW, screen: WINDOW } }),
  SourceCode: constants({ scriptURL: 'assets://index.android.bundle' }),
  I18nManager: constants({ isRTL: false, localeIdentifier: 'pt_BR' }),
  AppState: constants({ initialAppState: 'active' }),
  StatusBarManager: constants({ HEIGHT: 24 }),
  BlobModule: constants({ BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'velmora' }),
  Appearance: { getColorScheme: () => 'light' },
  IntentAndroid: { getInitialURL: async () => link },
  NativeReactNativeFeatureFlagsCxx: featureFlags(),
  NativeMicrotasksCxx: { queueMicrotask },
  NativeDOMCxx: { linkRootNode: () => ({}), isConnected: () => true },
  NativeAnimatedModule: {
    startAnimatingNode: (_id: number, _node: number, { iterations }: { iterations?: number }, end: Call) => {
      if (iterations !== -1) setTimeout(() => (end as (result: object) => void)({ finished: true }), 20);
    },
  },
});

/** The device packages. What isn't named here is a method that answers nothing, or a class to build upon. */
export async function deviceModules(
  { safe, databases }: Storage,
  link: string | null,
  request: typeof fetch,
): Promise<Record<string, Module>> {
  const sqlite = await initSqlJs();
  class NativeDatabase extends Emitter {
    #database: Database;
    constructor(path: string) {
      super();
      this.#database = databases.get(path) ?? new sqlite.Database();
      databases.set(path, this.#database);
    }
    initSync = () => undefined;
    execSync = (script: string) => void this.#database.exec(script);
    prepareSync = (statement: { of?: [Database, Statement] }, sql: string) => {
      statement.of = [this.#database, this.#database.prepare(sql)];
    };
  }
  class NativeStatement extends Emitter {
    declare of: [Database, Statement];
    runSync = (_: unknown, values: Record<string, SqlValue>) => {
      const [database, statement] = this.of;
      statement.bind(Object.values(values));
      const firstRowValues = statement.step() ? statement.get() : [];
      return { lastInsertRowId: 0, changes: database.getRowsModified(), firstRowValues };
    };
    stepSync = () => (this.of[1].step() ? this.of[1].get() : null);
    getAllSync = () => {
      const rows = [];
      while (this.of[1].step()) rows.push(this.of[1].get());
      return rows;
    };
    getColumnNamesSync = () => this.of[1].getColumnNames();
    resetSync = () => void this.of[1].reset();
    finalizeSync = () => void this.of[1].free();
  }
  class NativeResponse extends Emitter {
    answer?: { status: number; headers: [string, string][]; text: string };
    get status() {
      return this.answer?.status;
    }
    get _rawHeaders() {
      return this.answer?.headers ?? [];
    }
    text = async () => this.answer?.text;
  }
  class NativeRequest extends Emitter {
    #response: NativeResponse;
    constructor(response: NativeResponse) {
      super();
      this.#response = response;
    }
    start = async (url: string, options: RequestInit, body: BodyInit | null) => {
      const answer = await request(url, { ...options, body });
      this.#response.answer = {
        status: answer.status,
        headers: [...answer.headers],
        text: await answer.text(),
      };
    };
  }
  return {
    ExpoSQLite: {
      defaultDatabaseDirectory: '/SQLite',
      NativeDatabase: alsoAsync(NativeDatabase),
      NativeStatement: alsoAsync(NativeStatement),
    },
    ExponentConstants: { manifest: app.expo, executionEnvironment: 'bare' },
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoLinking: { getLinkingURL: () => link },
    ExpoNotificationScheduler: { getAllScheduledNotificationsAsync: async () => [] },
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => safe.get(key) ?? null,
      setValueWithKeyAsync: async (value: string, key: string) => void safe.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void safe.delete(key),
    },
  };
}

export class Emitter {
  listeners = new Map<string, Set<Call>>();
  addListener(event: string, listener: Call) {
    const listeners = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, listeners.add(listener));
    return { remove: () => listeners.delete(listener) };
  }
  emit(event: string, ...given: unknown[]) {
    for (const listener of this.listeners.get(event) ?? [])
      (listener as (...all: unknown[]) => void)(...given);
  }
  release() {}
}

const constants = (values: object): Module => ({ getConstants: () => values });

/** Each method exists twice: "runSync" and "runAsync". */
function alsoAsync<Class extends new (...given: never[]) => object>(made: Class): Class {
  return new Proxy(made, {
    construct(target, given, self) {
      const instance = Reflect.construct(target, given, self) as Module;
      for (const [name, method] of Object.entries(instance))
        if (name.endsWith('Sync'))
          instance[name.replace(/Sync$/, 'Async')] = async (...all: never[]) => (method as Call)(...all);
      return instance;
    },
  });
}

/** As they are in a released app. */
function featureFlags(): Module {
  const file = 'node_modules/react-native/src/private/featureflags/ReactNativeFeatureFlags.js';
  const code = readFileSync(join(ROOT, file), 'utf8');
  const flags = code.matchAll(/createNativeFlagGetter\('(\w+)', ([^)]+)\)/g);
  return Object.fromEntries([...flags].map(([, name, value]) => [name, () => JSON.parse(value ?? 'null')]));
}
