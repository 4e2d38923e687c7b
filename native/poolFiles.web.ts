import { AccessHandlePoolVFS } from '../node_modules/expo-sqlite/web/wa-sqlite/AccessHandlePoolVFS'; // the package doesn't export it

import './lastingFiles.web';

/** "The file can't be read or written", in SQLite's words. */
const IO_ERROR = 10;
/** What SQLite calls in the midst of its work. */
const CALLS = ['xRead', 'xWrite', 'xTruncate', 'xSync', 'xFileSize', 'xDelete', 'xClose'] as const;

// A browser without room throws. That would end SQLite where it stands, the change being half in the file and its
// transaction open for good. Told in its own words it takes the change back, and goes on.
const calls = AccessHandlePoolVFS.prototype;
for (const name of CALLS) {
  const call = calls[name]!;
  calls[name] = function (...args) {
    try {
      return call.apply(this, args);
    } catch {
      return IO_ERROR;
    }
  };
}

/** It can't wait for new files either, so they are made at the start. An account takes six, with their journals. */
const FREE = 16;
const { create } = AccessHandlePoolVFS;
AccessHandlePoolVFS.create = async (...args) => {
  const files = await create(...args);
  const missing = FREE - (files.getCapacity() - files.getSize());
  // A full device still shows what it has.
  if (missing > 0) await files.addCapacity(missing).catch(() => undefined);
  return files;
};

export { AccessHandlePoolVFS };
