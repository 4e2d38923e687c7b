import type { TextInputProps } from 'react-native';

import { onEveryKey } from '@/native/everyKey';

import { validEan } from './codes';

// A reader on a cable or by Bluetooth is a keyboard to the device: it types the code, and Enter.

// In milliseconds. A reader takes some 30 for a key, and nobody's hands are as fast; for digits they need far longer.
const LETTER = 50;
const DIGIT = 100;
/** Bluetooth may halt in the middle of a code, but not for so long. */
const PAUSE = 300;
const SHORTEST = 6;

/** A code begins with the first key after a pause. */
const beginsCode = (at: number, last: number): boolean => at - last > PAUSE;

/** Whether a reader has typed this, in so many milliseconds. Amounts, which have a comma, a phone may tell of late. */
function isTypedByReader(text: string, took: number): boolean {
  const key = /^\d*$/.test(text) ? DIGIT : LETTER;
  return text.length >= SHORTEST && took <= key * text.length && !text.includes(',');
}

/**
 * Hears the codes of a reader in a browser, wherever the focus is: a field gets its text back, and Enter presses nothing.
 */
export function onTypedCode(listener: (code: string) => void): () => void {
  let [code, begun, last] = ['', 0, -Infinity];
  let undo = () => {};
  return onEveryKey((key, at, putBack) => {
    if (key === 'Shift') return false; // for a capital letter
    if (beginsCode(at, last)) [code, begun, undo] = ['', at, putBack];
    last = key === 'Enter' ? -Infinity : at;
    const isCode = key === 'Enter' && isTypedByReader(code, at - begun);
    if (isCode) {
      undo();
      listener(code);
    }
    code = key.length === 1 ? code + key : '';
    return isCode;
  });
}

/** The same on a phone, where only the field with the focus hears a reader: gives what makes fields pass on its codes. */
export function passOnCodes(listener: (code: string) => void) {
  let [before, text, keys, begun, last] = ['', '', 0, 0, -Infinity];
  return (input: TextInputProps): TextInputProps => ({
    ...input,
    onChangeText(typed) {
      const at = Date.now();
      if (beginsCode(at, last)) [before, keys, begun] = [input.value ?? '', 0, at];
      [text, keys, last] = [typed, keys + 1, at];
      input.onChangeText?.(typed);
    },
    onSubmitEditing(event) {
      // It may have taken the place of a text that began alike.
      const code = validEan(text) ? text : addedTo(before, text);
      // A whole word may come at once, from the phone's own keyboard.
      const isTyped = keys >= SHORTEST && !beginsCode(Date.now(), last);
      const isCode = isTyped && isTypedByReader(code, Date.now() - begun);
      last = -Infinity;
      if (!isCode) return input.onSubmitEditing?.(event);
      input.onChangeText?.(before);
      listener(code);
    },
  });
}

/** What was typed into a text, maybe in place of a part of it. */
function addedTo(before: string, after: string): string {
  let start = 0;
  while (start < before.length && before[start] === after[start]) start += 1;
  let end = 0;
  const most = Math.min(before.length, after.length) - start;
  while (end < most && before.at(-1 - end) === after.at(-1 - end)) end += 1;
  return after.slice(start, after.length - end);
}
