// Stands for the package inside the sandbox, see environment.js.
module.exports = globalThis.embeddedPostgres;
