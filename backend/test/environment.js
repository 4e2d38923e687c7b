const { isNativeError } = require('node:util').types;

const { TestEnvironment } = require('jest-environment-node');

/** The embedded Postgres loads its parts by import(), which jest's sandbox lacks: it is loaded outside, once. */
module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    this.global.embeddedPostgres = require('@electric-sql/pglite');
    this.global.clockOfPostgres = Date;

    // What is thrown out there is an error in here too.
    const { Error } = this.global;
    const isInstance = Function.prototype[Symbol.hasInstance];
    Object.defineProperty(Error, Symbol.hasInstance, {
      value(thrown) {
        return this === Error ? isNativeError(thrown) : isInstance.call(this, thrown);
      },
    });
  }

  /** Node frees a sandbox late, and what jest noted there about its tests would keep their databases, 240 MB each. */
  async teardown() {
    for (const key of Object.getOwnPropertySymbols(this.global)) delete this.global[key];
    await super.teardown();
  }
};
