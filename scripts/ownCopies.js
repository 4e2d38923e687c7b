// How the web app is cut into parts. The toolkit puts whatever two parts share into one script that every page loads:
// who only wants to book would wait for all that another page has in common with the app. Here the parts bring such
// modules along themselves. A module that comes twice still runs once: both copies have the same id.

/** What more parts than these share stays in the common script. */
const FEW = 3;
const MARK = '?of=';

/** The serializer of a bundler's settings, with less in common between the parts. */
exports.withOwnCopies = (serializer) =>
  Object.assign((entry, polyfills, graph, options) => {
    // The app for a phone comes in one piece.
    if (!options.serializerOptions?.splitChunks) return serializer(entry, polyfills, graph, options);
    return serializer(entry, polyfills, withCopies(entry, graph), {
      ...options,
      createModuleId: (path, ...context) => options.createModuleId(path.split(MARK)[0], ...context),
    });
  }, serializer);

function withCopies(entry, graph) {
  const modules = graph.dependencies;
  const always = neededBy(entry, modules);
  const parts = [...partsOf(modules)].map((part) => [part, neededBy(part, modules)]);
  const sharedBy = (path) => parts.filter(([, needed]) => needed.has(path)).length;
  const few = new Set(
    [...modules.keys()].filter(
      (path) => !always.has(path) && !isAsset(modules.get(path)) && sharedBy(path) <= FEW,
    ),
  );

  const all = new Map(modules);
  for (const [part, needed] of parts) {
    const nameOf = (path) => (path !== part && few.has(path) ? path + MARK + part : path);
    for (const path of needed) {
      if (path !== part && !few.has(path)) continue;
      const module = modules.get(path);
      const dependencies = [...module.dependencies].map(([key, to]) => [
        key,
        startsPart(to) ? to : { ...to, absolutePath: nameOf(to.absolutePath) },
      ]);
      all.set(nameOf(path), { ...module, path: nameOf(path), dependencies: new Map(dependencies) });
    }
  }
  return { ...graph, dependencies: all };
}

/** A module with all that it can't run without. */
function neededBy(path, modules, found = new Set()) {
  if (found.has(path) || !modules.has(path)) return found;
  found.add(path);
  for (const to of modules.get(path).dependencies.values()) {
    if (!startsPart(to)) neededBy(to.absolutePath, modules, found);
  }
  return found;
}

/** The modules that are loaded when they are asked for. Workers run apart from the page, and have all they need. */
const partsOf = (modules) =>
  new Set(
    [...modules.values()].flatMap(({ dependencies }) =>
      [...dependencies.values()].filter((to) => startsPart(to) === 'async').map((to) => to.absolutePath),
    ),
  );

const startsPart = ({ data }) => data.data.asyncType;

/** Pictures and the like are looked up by their path. */
const isAsset = ({ output }) => output.some(({ type }) => type === 'js/module/asset');
