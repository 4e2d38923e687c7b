/** On the phone, what lies on top of everything is a window of its own: nothing behind it can be seen or reached. */
export const aloneOnScreen =
  (_view: unknown): (() => void) =>
  () =>
    undefined;
