/**
 * Sets the lint rules that keep the layers of the app apart, on top of the Expo and Prettier
 * presets. The lists of folders are turned into import rules by position, so their order is itself
 * the rule. Named groups of forbidden imports are then switched on for the files they concern.
 */
const { defineConfig } = require('eslint/config');
const boundaries = require('eslint-plugin-boundaries');
const globals = require('globals');

// Imports run one way: screens → components → lib → native.
const HOUSE = ['screens', 'components', 'lib', 'native'];
const elements = (...types) => ({ element: { type: types } });
/**
 * Each layer may import itself and those after it: components gets components, lib and native, but
 * not screens. Since the rule disallows by default, a layer missing here could import none of the
 * others.
 */
const policies = HOUSE.map((from, index) => ({
  from: elements(from),
  allow: HOUSE.slice(index).map((to) => ({ to: elements(to) })),
}));

// The rooms that a bank line passes use those before them.
const BANK_LINE = ['words', 'match', 'preview.ts', 'toldLine.ts', 'write'].map(
  (room) => `./lib/extrato/conciliacao/${room}`,
);
/**
 * Each zone forbids a room to import from the later ones: match may not use preview.ts,
 * toldLine.ts or write. The last room has nothing after it and needs no zone.
 */
const zones = BANK_LINE.slice(0, -1).map((target, index) => ({ target, from: BANK_LINE.slice(index + 1) }));

/**
 * The negated patterns exempt the router, which the first pattern would otherwise catch.
 */
const DEVICE = {
  group: ['expo-*', '!expo-router', '!expo-router/*'],
  message: 'Device packages are reached through native/.',
};
const PRESSABLE = {
  group: ['react-native'],
  importNames: ['Pressable'],
  message: 'Press of the kit shows focus and touch.',
};
/**
 * Type imports pass because they leave nothing at run time; that option belongs to the TypeScript
 * version of the rule.
 */
const TOOLKIT = {
  group: ['react', 'react-native*', 'expo*', '@expo/*'],
  allowTypeImports: true,
  message: 'Rules are plain functions; hooks live in .tsx files.',
};

/** Packages, then our own modules by their address, then the neighbours. */
const IMPORT_ORDER = {
  groups: ['builtin', 'external', 'internal', 'parent', 'sibling', 'index'],
  pathGroups: [{ pattern: '@/**', group: 'internal' }],
  'newlines-between': 'always',
  alphabetize: { order: 'asc', caseInsensitive: true },
};

const TO_SORTED = {
  property: 'toSorted',
  message: "The phone's engine lacks it, types and tests have it: sort a copy.",
};

// Order matters: when several blocks match a file, the last one to set a rule replaces its options
// rather than adding to them. That is why the block with PRESSABLE repeats DEVICE.
module.exports = defineConfig([
  require('eslint-config-expo/flat'),
  require('eslint-config-prettier'),
  {
    ignores: [
      'dist/**',
      'android/**',
      '.expo/**',
      'public/**',
      'lib/database.types.ts',
      'supabase/functions/*/index.ts',
    ],
  },
  { files: ['**/*.{ts,tsx,mjs}'], rules: { 'import/order': ['error', IMPORT_ORDER] } },
  {
    files: ['**/*.{ts,tsx}'],
    ignores: ['**/*.test.{ts,tsx}'],
    rules: { 'no-restricted-properties': ['error', TO_SORTED] },
  },
  { files: ['jest.setup.js', '**/*.test.{ts,tsx}'], languageOptions: { globals: globals.jest } },
  { files: ['**/*.mjs', '*.js', 'scripts/*.js'], languageOptions: { globals: globals.node } },
  {
    files: ['{screens,components,lib,native,backend}/**/*.{ts,tsx}'],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: __dirname } },
    plugins: { boundaries },
    settings: { 'boundaries/elements': HOUSE.map((type) => ({ type, pattern: type })) },
    rules: {
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-explicit-any': 'error',
      'react-hooks/exhaustive-deps': 'error',
      'boundaries/dependencies': ['error', { default: 'disallow', policies }],
    },
  },
  {
    files: ['{screens,components,lib}/**/*.tsx'],
    rules: { 'no-restricted-imports': ['error', { patterns: [DEVICE] }] },
  },
  {
    files: ['{screens,components}/**/*.tsx'],
    // The kit's own; client pages load without the kit, and a crash may have been its fault.
    ignores: ['components/ui/Press.tsx', 'components/publico/**', 'components/home/ErrorScreen.tsx'],
    rules: { 'no-restricted-imports': ['error', { patterns: [DEVICE, PRESSABLE] }] },
  },
  {
    files: ['lib/extrato/conciliacao/**/*.ts'],
    ignores: ['**/*.test.ts'],
    rules: { 'import/no-restricted-paths': ['error', { basePath: __dirname, zones }] },
  },
  {
    files: ['lib/**/*.ts'],
    ignores: ['**/*.test.ts'],
    rules: { '@typescript-eslint/no-restricted-imports': ['error', { patterns: [TOOLKIT] }] },
  },
]);
