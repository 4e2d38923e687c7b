type Listener = (...given: unknown[]) => void;

/** What every native object of the device packages is: others can listen to it. */
export class Emitter {
  listeners = new Map<string, Set<Listener>>();

  addListener(event: string, listener: Listener) {
    const listeners = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, listeners.add(listener));
    return { remove: () => listeners.delete(listener) };
  }

  emit(event: string, ...given: unknown[]) {
    for (const listener of this.listeners.get(event) ?? []) listener(...given);
  }

  release() {}
}

type Module = Record<string | symbol, unknown>;

/** Modules by their names. Where a method is missing, one stands that does nothing, and serves as a class too. */
export function standIns(known: Record<string, object>, exists: (name: string) => boolean) {
  const made = new Map<string, object>();
  const get = (_: object, name: string | symbol) => {
    if (typeof name === 'symbol' || !(name in known || exists(name))) return undefined;
    const module = made.get(name) ?? standIn(known[name]);
    made.set(name, module);
    return module;
  };
  return new Proxy<Record<string, object>>({}, { get });
}

function standIn(known: object = {}) {
  const get = (module: Module, method: string | symbol) => {
    if (method in module || typeof method === 'symbol' || method === 'then') return module[method];
    return (module[method] = function () {
      return new.target ? new Emitter() : Promise.resolve();
    });
  };
  return new Proxy(Object.assign<object, object>(new Emitter(), known) as Module, { get });
}
