import { basename } from 'node:path';

import { Emitter } from './standIns';

/** What the app has written, by the address of the file. */
export type Files = Map<string, string | Uint8Array>;

/** The native side of the package for files, in memory. */
export function fileModule(files: Files): object {
  class Entry extends Emitter {
    constructor(public uri: string) {
      super();
    }
    validatePath() {}
    create() {}
  }

  class FileSystemFile extends Entry {
    get exists() {
      return files.has(this.uri);
    }
    write(content: string | Uint8Array) {
      files.set(this.uri, content);
    }
    async bytes() {
      return Buffer.from(files.get(this.uri) ?? '');
    }
    async base64() {
      return (await this.bytes()).toString('base64');
    }
    delete() {
      files.delete(this.uri);
    }
  }

  const places = { cacheDirectory: 'file:///cache', documentDirectory: 'file:///documents' };
  return { ...places, FileSystemFile, FileSystemDirectory: Entry };
}

/** What was handed to another app last, by the name that the other app sees. */
export const sharingModule = (files: Files, sent: Files): object => ({
  async shareAsync(uri: string) {
    const content = files.get(uri);
    if (content === undefined) throw new Error(`There is no file ${uri}`);
    sent.set(basename(uri), content);
  },
});
