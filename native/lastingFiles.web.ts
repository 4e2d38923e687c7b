// Safari closes the files of a page that was in the background for a while. The browser's SQLite can't wait until they are
// open again, so that is seen to before its next task. It goes on where it was.

interface OpenFile {
  handle: FileSystemFileHandle;
  access: FileAccess;
}

const files = new Set<OpenFile>();

const { createSyncAccessHandle } = FileSystemFileHandle.prototype;
FileSystemFileHandle.prototype.createSyncAccessHandle = async function () {
  const file = { handle: this, access: await createSyncAccessHandle.call(this) };
  files.add(file);
  return {
    read: (...args) => file.access.read(...args),
    write: (...args) => file.access.write(...args),
    truncate: (size) => file.access.truncate(size),
    flush: () => file.access.flush(),
    getSize: () => file.access.getSize(),
    close() {
      files.delete(file);
      file.access.close();
    },
  };
};

Object.defineProperty(globalThis, 'onmessage', {
  set: (work: (task: Event) => void) =>
    addEventListener('message', (task) => void allOpen().then(() => work(task))),
});

/** Asking all files takes some browsers as long as a small change. */
const EACH = 1000;
let askedAt = 0;
let opening = Promise.resolve();

function allOpen(): Promise<void> {
  if (Date.now() - askedAt > EACH) {
    askedAt = Date.now();
    opening = Promise.all([...files].filter(isClosed).map(openAgain)).then(() => undefined);
  }
  return opening;
}

function isClosed({ access }: OpenFile): boolean {
  try {
    access.getSize();
    return false;
  } catch {
    return true;
  }
}

/** Where that fails, so does the task, and the next one tries again. */
const openAgain = async (file: OpenFile): Promise<void> => {
  file.access = await createSyncAccessHandle.call(file.handle).catch(() => file.access);
};
