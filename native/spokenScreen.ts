/** A phone says by itself that another screen has come. */
export const sayScreen = (_path: string): (() => void) | undefined => undefined;
