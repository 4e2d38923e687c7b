// The browser of the tests knows no media queries; reduced motion is read through one.
window.matchMedia ??= (media) => ({
  media,
  matches: false,
  addEventListener() {},
  removeEventListener() {},
  addListener() {},
  removeListener() {},
});

// There are no fonts to load in it either; icons are drawn as if theirs were there.
jest.mock('expo-font', () => ({ isLoaded: () => true, loadAsync: async () => {} }));

// Nor does it know how to read bytes as text and to write them.
global.TextDecoder ??= require('node:util').TextDecoder;
global.TextEncoder ??= require('node:util').TextEncoder;

// The page was served by a backend that is out of reach.
window.velmora = { backend: 'http://localhost:1', key: 'key', public: 'http://localhost:1' };
