/*
 * Builds the native modules that the app's code calls, so that it can run in Node without a
 * device. Storage holds what outlasts a start, and the modules read and change it directly, which
 * lets a test inspect it or hand it to the next start. What belongs to one start only, such as its
 * link, the shared item and the way to make requests, comes in as arguments instead.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Database } from 'sql.js';

import app from '../../app.json';

import { contactsModule, type Person } from './contacts';
import { fileModule, pickerModule, sharingModule, type Files } from './files';
import { noticeModules, Notices } from './notices';
import { Permissions } from './permissions';
import type { Intent } from './project';
import { sqliteModule } from './sqlite';
import { Emitter } from './standIns';

/** What stays on a phone when the app is closed. */
export interface Storage {
  /**
   * The entries of the secure store; a key that is not there is answered with null.
   */
  safe: Map<string, string>;
  databases: Map<string, Database>;
  files: Files;
  /** What other apps were given, by its name. */
  sent: Files;
  /**
   * Also handed to notices when the storage is made, so change this object in place rather than
   * put a new one here.
   */
  permissions: Permissions;
  notices: Notices;
  contacts: Person[];
  /** The texts on each widget of the home screen. */
  widgets: Map<string, string[]>;
}

/**
 * Makes new maps at each call, so two phones share data only when a test passes them the same
 * storage.
 */
export function emptyStorage(): Storage {
  const permissions = new Permissions();
  return {
    ...{ safe: new Map(), databases: new Map(), files: new Map(), sent: new Map(), widgets: new Map() },
    ...{ permissions, notices: new Notices(permissions), contacts: [] },
  };
}

const WINDOW = { width: 360, height: 740, scale: 3, fontScale: 1 };
/**
 * Wraps fixed values in the getConstants call through which the toolkit reads them.
 */
const constants = (values: object) => ({ getConstants: () => values });

/** What the toolkit's own modules must answer for the app to start. */
export const toolkitModules = ({ widgets }: Storage, { link }: Intent) => ({
  AndroidWidget: {
    // Answers for whatever name is asked that one such widget is on the home screen, so the app
    // has something to draw.
    getWidgetInfo: async (widgetName: string) => [{ widgetName, widgetId: 1 }],
    // Keeps the texts of the light version only; each drawing replaces the one before.
    drawWidgetById: ({ light }: { light: WidgetPart }, name: string) =>
      void widgets.set(name, textsOf(light)),
  },
  PlatformConstants: constants({ Version: 36, reactNativeVersion: { major: 0, minor: 85, patch: 3 } }),
  DeviceInfo: constants({ isEdgeToEdge: true, Dimensions: { window: WINDOW, screen: WINDOW } }),
  SourceCode: constants({ scriptURL: 'assets://index.android.bundle' }),
  I18nManager: constants({ isRTL: false }),
  AppState: constants({ initialAppState: 'active' }),
  StatusBarManager: constants({ HEIGHT: 24 }),
  BlobModule: constants({ BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'velmora' }),
  IntentAndroid: { getInitialURL: async () => link ?? null },
  Appearance: { getColorScheme: () => 'light' },
  NativeReactNativeFeatureFlagsCxx: featureFlags(),
  NativeMicrotasksCxx: { queueMicrotask },
  NativeDOMCxx: { linkRootNode: () => ({}), isConnected: () => true },
  NativeAnimatedModule: {
    startAnimatingNode(_: number, __: number, how: { iterations?: number }, end: (result: object) => void) {
      // An animation with -1 iterations is endless, so its end is not reported. Others are
      // reported finished after 20 ms, however long they would last, so code that waits for the
      // end can go on.
      if (how.iterations !== -1) setTimeout(() => end({ finished: true }), 20);
    },
  },
});

/** The same of the device packages. */
export const deviceModules = async (storage: Storage, request: typeof fetch, { link, shared }: Intent) => ({
  ExpoSQLite: await sqliteModule(storage.databases),
  FileSystem: fileModule(storage.files),
  ExpoDocumentPicker: pickerModule(storage.files),
  ExpoSharing: sharingModule(storage.files, storage.sent),
  ExpoFetchModule: { NativeRequest: requestBy(request), NativeResponse },
  ExpoLinking: { getLinkingURL: () => link ?? null },
  ExponentConstants: { manifest: app.expo, executionEnvironment: 'bare' },
  ExpoContactsNext: contactsModule(storage.contacts, storage.permissions),
  ...noticeModules(storage.notices, storage.permissions),
  VelmoraDevice: {
    // Gives the shared item out once, as JSON. It is cleared on the way, so a second call gets
    // null and the same item is not taken in twice.
    takeShared() {
      const given = shared && JSON.stringify(shared);
      shared = undefined;
      return given ?? null;
    },
    // The same receipt for any picture; tests rely on its first line.
    imageText: async () => 'MERCADO SOL\nTOTAL R$ 57,30\nTROCO 2,70',
  },
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key: string) => storage.safe.get(key) ?? null,
    setValueWithKeyAsync: async (value: string, key: string) => void storage.safe.set(key, value),
    deleteValueWithKeyAsync: async (key: string) => void storage.safe.delete(key),
  },
});

interface WidgetPart {
  props: { text?: string };
  children?: WidgetPart[];
}

/**
 * Walks the tree depth first, a part's own text before those of its children: A holding B and C
 * gives A, B, C. Empty texts are left out.
 */
const textsOf = ({ props, children = [] }: WidgetPart): string[] => [
  ...(props.text ? [props.text] : []),
  ...children.flatMap(textsOf),
];

class NativeResponse extends Emitter {
  /**
   * Unset until start in requestBy has its answer. Before that the status is undefined and the
   * headers are an empty list.
   */
  answer?: Response;
  get status() {
    return this.answer?.status;
  }
  /**
   * A list of pairs of name and value, which is what spreading Headers gives.
   */
  get _rawHeaders() {
    return [...(this.answer?.headers ?? [])];
  }
  text() {
    return this.answer?.text();
  }
  arrayBuffer() {
    return this.answer?.arrayBuffer();
  }
  /** All at once, as when the answer has come before anybody reads it. */
  async startStreaming() {
    // No answer gives no bytes. The body of a Response can be read once, so only one of text,
    // arrayBuffer and startStreaming can serve an answer.
    return new Uint8Array((await this.answer?.arrayBuffer()) ?? new ArrayBuffer(0));
  }
}

/**
 * Returns a class rather than an object because the app creates one for each request; all of them
 * use the request function of their phone.
 */
const requestBy = (request: typeof fetch) =>
  class extends Emitter {
    constructor(public response: NativeResponse) {
      super();
    }
    /**
     * One for each request, so cancelling one leaves the others running. An aborted fetch rejects,
     * and start rejects with it.
     */
    patience = new AbortController();
    cancel() {
      this.patience.abort();
    }
    async start(url: string, options: RequestInit, body: BodyInit | null) {
      this.response.answer = await request(url, { ...options, body, signal: this.patience.signal });
    }
  };

/** As they are in a released app. */
function featureFlags() {
  // The defaults are read from the source of the installed toolkit, so they follow its version
  // without a list kept here.
  const file = 'node_modules/react-native/src/private/featureflags/ReactNativeFeatureFlags.js';
  const code = readFileSync(join(__dirname, '../..', file), 'utf8');
  // A call such as createNativeFlagGetter('someFlag', false) gives the name someFlag and the text
  // false. The text ends at the first closing bracket.
  const flags = code.matchAll(/createNativeFlagGetter\('(\w+)', ([^)]+)\)/g);
  // The text is parsed when the flag is asked for, so a default that is not JSON fails only there.
  return Object.fromEntries([...flags].map(([, name, value]) => [name, () => JSON.parse(value ?? '')]));
}
