const { availableParallelism, totalmem } = require('node:os');

/** In GB: what the system, a browser and an editor take. */
const OTHERS = 2;

/** How many of the same programs may run at once, each of which takes so many GB at its peak. */
exports.atOnce = (each, most = availableParallelism() - 1) => {
  const memory = Math.min(totalmem(), process.constrainedMemory() || Infinity) / 2 ** 30;
  return Math.max(1, Math.min(most, Math.floor((memory - OTHERS) / each)));
};
