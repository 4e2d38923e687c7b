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
    get content() {
      return Buffer.from(files.get(this.uri) ?? '');
    }
    get size() {
      return this.content.length;
    }
    write(content: string | Uint8Array, { append = false } = {}) {
      files.set(this.uri, append ? `${this.content}${content}` : content);
    }
    open() {
      const { content } = this;
      return {
        offset: 0,
        readBytes(length: number) {
          return content.subarray(this.offset, this.offset + length);
        },
        close() {},
      };
    }
    async bytes() {
      return this.content;
    }
    async base64() {
      return this.content.toString('base64');
    }
    delete() {
      files.delete(this.uri);
    }
  }

  const places = { cacheDirectory: 'file:///cache', documentDirectory: 'file:///documents' };
  return { ...places, FileSystemFile, FileSystemDirectory: Entry };
}

/** The person always chooses what the app has written last. */
export const pickerModule = (files: Files): object => ({
  async getDocumentAsync() {
    const uri = [...files.keys()].at(-1);
    return { canceled: false, assets: [{ uri, name: basename(uri ?? '') }] };
  },
});

/** What was handed to another app last, by the name that the other app sees. */
export const sharingModule = (files: Files, sent: Files): object => ({
  async shareAsync(uri: string) {
    const content = files.get(uri);
    if (content === undefined) throw new Error(`There is no file ${uri}`);
    sent.set(basename(uri), content);
  },
});
