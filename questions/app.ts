// The app of the folder in which it is asked.
import { existsSync } from 'node:fs';
import Module from 'node:module';

// There is no device: whoever asks its packages for something is told nothing.
const loader = Module as unknown as { _load(name: string, ...rest: unknown[]): unknown };
const { _load: load } = loader;
loader._load = (name, ...rest) =>
  name.startsWith('expo-') ? { __esModule: true, default: {} } : load(name, ...rest);
// The login asks for one when it is loaded; Node has it from 22 on.
globalThis.WebSocket ??= class {} as unknown as typeof WebSocket;

/** What a file of the app exports: `app('lib/agenda/slots')`. What it no longer has fails when it is called. */
export type App = (path: string) => Promise<any>;

/** How many things each function takes, and what was called. */
export const takes: Record<string, number> = {};
export const calls = new Set<string>();

export const app: App = async (now) => {
  const isHere = (path: string) => existsSync(`${path}.ts`) || existsSync(`${path}.tsx`);
  // An earlier app had all these side by side.
  const path = isHere(now) ? now : now.replace(/(conciliacao)\/(words|match|write)/, '$1');
  const isThere = isHere(path);
  const found = isThere ? await import(`@/${path}`).catch((why: unknown) => ({ why })) : {};
  const get = (_: object, name: string) => {
    const label = `${name} of ${path}`;
    const missing = () => {
      throw found.why ?? `${label} isn't there`;
    };
    // A promise would take it for one, too.
    if (name === 'then') return undefined;
    const value = found[name] ?? missing;
    if (typeof value !== 'function') return value;
    if (value !== missing) takes[label] = value.length;
    return new Proxy(value, {
      apply(target, self, given) {
        calls.add(label);
        return Reflect.apply(target, self, given);
      },
    });
  };
  return new Proxy({}, { get });
};
