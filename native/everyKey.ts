/** `putBack` gives the field with the focus the text that it had before the key. */
export type KeyListener = (key: string, at: number, putBack: () => void) => boolean;

/** A phone tells of keys only to the field that has the focus. */
export const onEveryKey =
  (_listener: KeyListener): (() => void) =>
  () =>
    undefined;
