/** The toolkit's own start-up: it loads the parts of a build, and reloads them while someone works on them. */
// eslint-disable-next-line @typescript-eslint/no-require-imports -- the package has types only for the whole of it
require('expo/src/Expo.fx');
