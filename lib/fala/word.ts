/** A word as it was typed, with all that follows until the next one, and bare: "às " is "as", "três " is "3". */
export interface Word {
  typed: string;
  bare: string;
}
