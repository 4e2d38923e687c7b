// The app of the folder in which it is asked.
import { existsSync } from 'node:fs';

/** What a file of the app exports: `app('lib/agenda/slots')`. What it no longer has fails when it is called. */
export type App = (path: string) => Promise<any>;

/** How many things each function takes, and what was called. */
export const takes: Record<string, number> = {};
export const calls = new Set<string>();

export const app: App = async (path) => {
  const isThere = existsSync(`${path}.ts`) || existsSync(`${path}.tsx`);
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
