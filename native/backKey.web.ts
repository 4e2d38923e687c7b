/** A browser's back button leaves the page, which no page can refuse. */
export const onBackKey =
  (_listener: () => boolean): (() => void) =>
  () =>
    undefined;
