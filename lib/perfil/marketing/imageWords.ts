const EMOJI = /[\u{1F000}-\u{1FAFF}\u{2600}-\u{27BF}\u{2B50}\u{23E9}-\u{23FA}]|\u{FE0F}|\u{200D}/gu;
/** Where people end a sentence with one, in the place of a full stop. */
const ENDING = new RegExp(`(?<=[\\p{L}\\d)])\\s*(?:(?:${EMOJI.source})\\s*)+(?=\\p{Lu})`, 'gu');

/** What of a text belongs on a picture: no links, which nobody can press there, and no emoji, which phones draw differently. */
export const imageText = (text: string): string =>
  text
    .replace(/https?:\/\/\S*/g, '')
    .replace(ENDING, '. ')
    .replace(EMOJI, '')
    .replace(/\s+/g, ' ')
    .trim()
    .replace(/[\s:–—-]+$/, '');

/** Breaks a text into lines of so many characters. What has no room ends in "…". */
export function wrap(text: string, width: number, most: number): string[] {
  const words = text.split(/\s+/).filter(Boolean);
  const lines: string[] = [];
  for (const word of words) {
    const longer = `${lines.at(-1)} ${word}`;
    if (lines.length > 0 && longer.length <= width) lines[lines.length - 1] = longer;
    else if (lines.length === most) break;
    else lines.push(word.length > width ? cut(word, width) : word);
  }
  const last = lines.at(-1);
  if (last && lines.length === most && words.join(' ').length > lines.join(' ').length) {
    lines[most - 1] = cut(last.replace(/[.,;:!?…]+$/, ''), width);
  }
  return lines;
}

/** Never through the middle of a letter that takes two places, as the fancy ones in names do. */
const cut = (text: string, width: number): string =>
  `${text.slice(0, width - 1).replace(/[\uD800-\uDBFF]$/, '')}…`;
