/** A browser's back button has left the page by the time it is told: where that must not be, see `holdPage`. */
export const onBackKey =
  (_listener: () => boolean): (() => void) =>
  () =>
    undefined;
