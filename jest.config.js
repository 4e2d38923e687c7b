const { atOnce } = require('./scripts/atOnce');

// Days are those of a phone in Brazil, wherever the tests run.
process.env.TZ = 'America/Sao_Paulo';

const alias = { '^@/(.*)$': '<rootDir>/$1' };
const inNode = {
  // Tests of both projects may start a whole backend.
  testEnvironment: '<rootDir>/backend/test/environment.js',
  moduleNameMapper: { ...alias, '^@electric-sql/pglite$': '<rootDir>/backend/test/pglite.js' },
  moduleFileExtensions: ['web.ts', 'web.tsx', 'ts', 'tsx', 'js', 'json', 'node'],
  transform: {
    '\\.[jt]sx?$': [
      'babel-jest',
      { caller: { name: 'metro', bundler: 'metro', platform: 'web', preserveEnvVars: true } },
    ],
  },
};

module.exports = {
  // A test that hangs is found all the same; a busy machine needs more than the usual five seconds.
  testTimeout: 20_000,
  maxWorkers: atOnce(1.5),
  projects: [
    { ...inNode, displayName: 'lib', testMatch: ['<rootDir>/lib/**/*.test.ts'] },
    { ...inNode, displayName: 'backend', testMatch: ['<rootDir>/backend/**/*.test.ts'] },
    {
      displayName: 'ui',
      preset: 'jest-expo/web',
      testMatch: ['<rootDir>/{components,lib,screens}/**/*.test.tsx'],
      setupFiles: ['<rootDir>/jest.setup.js'],
      moduleNameMapper: {
        ...alias,
        '^react-native$': 'react-native-web',
        '^sql.js$': '<rootDir>/node_modules/sql.js/dist/sql-wasm.js',
      },
    },
  ],
};
