import type { FileParts } from './fileParts';
import type { PickedFile } from './pickFile';

/** A browser takes as long for a little as for this much. */
const AHEAD = 2 ** 22;

export function partsOf({ file, uri }: PickedFile): FileParts {
  URL.revokeObjectURL(uri);
  let [begin, bytes] = [0, new Uint8Array()];
  return {
    size: file?.size ?? 0,
    async read(from, to) {
      if (file && (from < begin || to > begin + bytes.length)) {
        bytes = new Uint8Array(await file.slice(from, Math.max(to, from + AHEAD)).arrayBuffer());
        begin = from;
      }
      return bytes.subarray(from - begin, to - begin);
    },
  };
}
