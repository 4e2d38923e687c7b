/** A phone has its back key instead: see `onBackKey`. */
export const holdPage =
  (_path: string, _onLeave: () => void): (() => void) =>
  () =>
    undefined;
