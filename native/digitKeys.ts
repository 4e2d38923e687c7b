/** A phone has no keys to listen to: digits come from the screen. */
export const onDigitKeys =
  (_listener: (key: string) => void): (() => void) =>
  () =>
    undefined;
