declare module '*.wasm' {
  const address: string;
  export default address;
}

declare module '*/AccessHandlePoolVFS' {
  /** The files of the browser's SQLite. What it calls itself begins with an x. */
  export class AccessHandlePoolVFS {
    static create: (name: string, module: object) => Promise<AccessHandlePoolVFS>;
    getCapacity(): number;
    getSize(): number;
    addCapacity(count: number): Promise<number>;
    [call: `x${string}`]: (...args: unknown[]) => number;
  }
}

/** A file as workers have it: nothing in it waits. */
interface FileAccess {
  read(into: Uint8Array, options?: { at: number }): number;
  write(from: Uint8Array, options?: { at: number }): number;
  truncate(size: number): void;
  flush(): void;
  getSize(): number;
  close(): void;
}

interface FileSystemFileHandle {
  createSyncAccessHandle(): Promise<FileAccess>;
}
