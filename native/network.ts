/** The phone does not tell of its connection; whether the backend answers is what counts. */
export const onConnection =
  (_listener: (online: boolean) => void): (() => void) =>
  () =>
    undefined;
