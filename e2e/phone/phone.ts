import { setTimeout as wait } from 'node:timers/promises';
import { createContext, Script } from 'node:vm';

import { SET_CLOCK } from '../clock';

import { deviceModules, emptyStorage, toolkitModules, type Storage } from './native';
import { tapOn } from './notices';
import { intentAfterEnd, type Intent } from './project';
import { Emitter, standIns } from './standIns';
import { createViews } from './views';

export interface Options extends Intent {
  /** The exported Android code, before it becomes bytecode. */
  code: string;
  /** The phone's network. */
  request?: typeof fetch;
  storage?: Storage;
  /** The notice by which the person opens the app. */
  tapped?: string;
  /** What had opened the app before Android ended it. */
  endedAfter?: Intent;
}

type Callable = () => Record<string, ((...given: unknown[]) => void) | undefined>;

/** Modules of other programs: the app only asks whether they are there. */
const ABSENT = new Set(['ExpoGo', 'ExpoUpdates', 'NativeModulesProxy']);

/**
 * Starts the Android app without a phone: the code that is shipped, with the toolkit's own renderer, in a bare engine
 * that has nothing of a browser or of Node. Stand-ins play only what is written in Kotlin and C++.
 */
export async function startPhone({
  code,
  request = fetch,
  storage = emptyStorage(),
  endedAfter,
  tapped,
  ...opening
}: Options) {
  const intent = endedAfter ? intentAfterEnd(endedAfter, opening) : opening;
  /** What went wrong so far, in the app's own words. */
  const failures: string[] = [];
  const fail = (...words: unknown[]) =>
    void failures.push(words.map((word) => (word as Error | null)?.stack ?? String(word)).join(' '));
  const callable = new Map<string, Callable>();
  const { person, manager } = createViews(fail);
  const noticeOf = (id: string) => tapOn(id, storage.notices.get(id));
  storage.notices.tapped = tapped ? noticeOf(tapped) : null;
  const device = await deviceModules(storage, request, intent);
  const needed = new Set([...code.matchAll(/getEnforcing\('(\w+)'/g)].map(([, name]) => name));
  const toolkit = standIns(toolkitModules(storage, intent), (name) => needed.has(name));

  const engine = createContext({
    ...{ atob, btoa, TextEncoder, clearTimeout, clearInterval },
    // An app never ends by itself, and must not keep a test from it.
    setTimeout: (...given: Parameters<typeof setTimeout>) => setTimeout(...given).unref(),
    setInterval: (...given: Parameters<typeof setInterval>) => setInterval(...given).unref(),
    requestAnimationFrame: (draw: (now: number) => void) => setTimeout(() => draw(performance.now()), 16),
    cancelAnimationFrame: clearTimeout,
    nativePerformanceNow: () => performance.now(),
    console: {
      log() {},
      info() {},
      debug() {},
      warn() {},
      error: fail,
      assert: (holds: boolean, ...words: unknown[]) => void (holds || fail(...words)),
    },
    HermesInternal: { hasPromise: () => true },
    RN$Bridgeless: true,
    RN$LegacyInterop_UIManager_getConstants: () => ({ RNCMaskedView: {} }),
    RN$registerCallableModule: (name: string, module: Callable) => void callable.set(name, module),
    RN$handleException: (error: unknown) => !fail(error),
    nativeModuleProxy: toolkit,
    __turboModuleProxy: (name: string) => toolkit[name],
    nativeFabricUIManager: manager,
    expo: {
      ...{ EventEmitter: Emitter, NativeModule: Emitter, SharedObject: Emitter, SharedRef: Emitter },
      modules: standIns(device, (name) => !ABSENT.has(name)),
    },
  });
  new Script(`${SET_CLOCK}; var global = globalThis; ${code}`, { filename: 'app.js' }).runInContext(engine);
  const call = (module: string, method: string, ...given: unknown[]) =>
    callable
      .get(module)?.()
      [method]?.(...given);
  call('AppRegistry', 'runApplication', 'main', { rootTag: 1, initialProps: {}, fabric: true });

  return {
    ...person,
    failures,
    /** A link reaches the open app. */
    async open(path: string) {
      call('RCTDeviceEventEmitter', 'emit', 'url', { url: `velmora://${path}` });
      await wait(200);
    },
    /** A reader types as fast on a busy machine: the app's clock waits for it. */
    async scanInto(label: string, code: string) {
      const clock = new Script('Date').runInContext(engine) as DateConstructor;
      const { now } = clock;
      const at = now();
      clock.now = () => at;
      await person.scanInto(label, code);
      clock.now = now;
    },
    /** The person taps a notice while the app is open. */
    async tapNotice(id: string) {
      device.ExpoNotificationsEmitter.emit('onDidReceiveNotificationResponse', noticeOf(id));
      await wait(200);
    },
    /** The phone wants a widget drawn. */
    askForWidget: (widgetName: string) =>
      call('AppRegistry', 'startHeadlessTask', 1, 'RNWidgetBackgroundTask', {
        ...{ widgetName, widgetId: 1, widgetAction: 'WIDGET_UPDATE' },
      }),
    async pressBack() {
      call('RCTDeviceEventEmitter', 'emit', 'hardwareBackPress');
      await wait(200);
    },
  };
}
