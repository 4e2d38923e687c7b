import { setTimeout as wait } from 'node:timers/promises';
import { createContext, Script } from 'node:vm';

import { deviceModules, emptyStorage, Emitter, toolkitModules, type Storage } from './native';
import { createViews, type Views } from './views';

export interface Phone extends Pick<Views, 'press' | 'type' | 'labels'> {
  /** Ends when the text is on the screen. */
  see(text: string | RegExp): Promise<void>;
  /** A link reaches the open app. */
  open(path: string): Promise<void>;
  /** What went wrong so far, in the app's own words. */
  failures: string[];
}

interface Options {
  /** The exported Android code, not yet turned into bytecode. */
  code: string;
  /** The phone's network. */
  request?: typeof fetch;
  storage?: Storage;
  /** Opens the app. */
  link?: string;
}

const PATIENCE = 10_000;

/**
 * Starts the real Android app without a phone: the code that is shipped, with the toolkit's own renderer, in a bare
 * engine that has nothing of a browser or of Node. Only what is written in Kotlin and C++ is played by stand-ins.
 */
export async function startPhone({
  code,
  request = fetch,
  storage = emptyStorage(),
  link,
}: Options): Promise<Phone> {
  const failures: string[] = [];
  const fail = (...words: unknown[]) => void failures.push(words.map(String).join(' '));
  const callable = new Map<string, () => Record<string, (...given: unknown[]) => void>>();
  const screen = createViews(fail);
  const device = await deviceModules(storage, link ?? null, request);
  const modules = standIns(device, (name) => !ABSENT.has(name));
  const needed = new Set([...code.matchAll(/getEnforcing\('(\w+)'/g)].map(([, name]) => name));
  const toolkit = standIns(toolkitModules(link ?? null), (name) => needed.has(name));

  const engine: Record<string, unknown> = {
    ...{ setTimeout, clearTimeout, setInterval, clearInterval, atob, btoa, TextEncoder },
    requestAnimationFrame: (draw: (now: number) => void) => setTimeout(() => draw(performance.now()), 16),
    cancelAnimationFrame: clearTimeout,
    nativePerformanceNow: () => performance.now(),
    console: { log() {}, info() {}, debug() {}, warn() {}, error: fail },
    HermesInternal: { hasPromise: () => true },
    RN$Bridgeless: true,
    RN$LegacyInterop_UIManager_getConstants: () => ({ RNCMaskedView: {} }),
    RN$registerCallableModule: callable.set.bind(callable),
    RN$handleException: (error: unknown) => !fail(error),
    nativeModuleProxy: toolkit,
    __turboModuleProxy: (name: string) => toolkit[name],
    nativeFabricUIManager: screen.manager,
    expo: {
      EventEmitter: Emitter,
      NativeModule: Emitter,
      SharedObject: Emitter,
      SharedRef: Emitter,
      modules,
    },
  };
  new Script(`var global = globalThis; ${code}`, { filename: 'app.js' }).runInContext(createContext(engine));
  callable.get('AppRegistry')?.().runApplication?.('main', { rootTag: 1, initialProps: {}, fabric: true });

  const see = async (text: string | RegExp) => {
    for (const end = Date.now() + PATIENCE; !screen.shows(text); await wait(20))
      if (Date.now() > end)
        throw new Error(`No ${text} on the screen:\n${screen.texts().join('\n')}\n${failures.join('\n')}`);
  };
  return {
    ...screen,
    failures,
    see,
    async open(path) {
callable.get('RCTDeviceEventEmitter')?.().emit?.('url', { url: `velmora://${path}` });
      await wait(400);
    },
  };
}

/** Modules of other programs: the toolkit asks whether they are there. */
const ABSENT = new Set(['ExpoGo', 'ExpoUpdates', 'NativeModulesProxy']);

/** Modules by their names. Where a method is missing, one stands that does nothing, and serves as a class too. */
function standIns<Known extends Record<string, object>>(known: Known, exists: (name: string) => boolean) {
  const made = new Map<string, object>();
  const make = (name: string) =>
    new Proxy(Object.assign(new Emitter(), known[name]) as Record<string, unknown>, {
      get: (module, method) =>
        method in module || typeof method === 'symbol' || method === 'then'
          ? Reflect.get(module, method)
          : (module[method] = function () {
              if (!new.target) return Promise.resolve();
            }),
    });
  return new Proxy<Record<string, object>>(
    {},
    {
      get(_, name) {
        if (typeof name === 'symbol' || !(name in known || exists(name))) return undefined;
        const module = made.get(name) ?? make(name);
        made.set(name, module);
        return module;
      },
    },
  );
}
