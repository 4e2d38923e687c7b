// `node scripts start` runs start.mjs. Any Node can read this file, so that one too old for the rest is told so.
const { node } = process.versions;
const [major, minor] = node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error('\nVelmora needs Node 20.19 or newer; this is ' + node + '.\n');
  process.exit(1);
}
import('./' + process.argv[2] + '.mjs');
