/** On a phone the app is never closed in the midst of a touch; see the browser's version. */
export const keepOnLeaving = (_name: string, _rest: () => object[]): (() => void) => noop;
export const takeKept = (_name: string): unknown[] => [];

const noop = (): void => undefined;
