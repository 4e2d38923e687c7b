/** A line of a file that did not arrive, for the person who brought it. */
export interface Unread {
  text: string;
  why: string;
}

export const unreadRow = (row: readonly string[], why: string): Unread => ({
  text: row.filter((cell) => cell.trim()).join(' · '),
  why,
});
