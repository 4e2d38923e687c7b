/** A line of a file that did not arrive, for the person who brought it. */
export interface Unread {
  text: string;
  why: string;
}

export const unreadRow = (row: readonly string[], why: string): Unread => ({
  text: row
    .map((cell) => cell.replace(/\s+/g, ' ').trim())
    .filter(Boolean)
    .join(' · '),
  why,
});
