/** For `sort`: texts by their characters, which puts days, months and times in order. */
export const compare = (a: string, b: string): number => (a < b ? -1 : a > b ? 1 : 0);
