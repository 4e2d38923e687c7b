/** Nothing is shared into a page. */
export const takeShared = (): string | null => null;
export const onShared = () => () => undefined;
