/** A browser has no home screen. */
export const WidgetSync = () => null;
