/** The screens still to be built, by route, with the name that their plain page shows. */
export const NOT_BUILT: Record<string, string> = {};
