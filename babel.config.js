// The sandbox of the tests has no import() of its own: this marker has it compiled to require.
const requireParts = () => ({
  pre() {
    this.file.set('@babel/plugin-proposal-dynamic-import', true);
  },
});

module.exports = {
  presets: ['babel-preset-expo'],
  env: { test: { plugins: [requireParts] } },
};
