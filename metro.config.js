const path = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const { withOwnCopies } = require('./scripts/ownCopies');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('wasm'); // the browser's SQLite

// The router has two copies of its record of the browser's history. The one it takes loses its place when the browser's
// own back button is used, and soon the address changes while the screen stays. The other one keeps it.
const HISTORY = 'expo-router/build/react-navigation/native/createMemoryHistory';

// The browser's SQLite keeps its files by a module that can't bear a full device; ours stands around it.
const OWN = {
  './createMemoryHistory': HISTORY,
  './wa-sqlite/AccessHandlePoolVFS': path.join(__dirname, 'native/poolFiles'),
};
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(context, OWN[name] ?? name, platform);

config.serializer.customSerializer = withOwnCopies(config.serializer.customSerializer);

// The settings of a build are written into its code: files compiled with others must not be taken again.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([require('./app.json'), settings.sort()]);

module.exports = config;
