type Piece = string | number | Markup | readonly Markup[] | false | null | undefined;

/** Markup that may stand on a page as it is. */
export class Markup {
  constructor(readonly text: string) {}
}

/**
 * Writes markup: `` markup`<b>${client}</b>` ``. Whatever is put in is escaped, unless it is markup itself, so that a
 * client named "<i>" is called that on paper too.
 */
export const markup = (written: TemplateStringsArray, ...pieces: Piece[]): Markup =>
  new Markup(written.map((text, place) => text + textOf(pieces[place])).join(''));

function textOf(piece: Piece): string {
  if (piece instanceof Markup) return piece.text;
  if (typeof piece === 'object' && piece) return piece.map(textOf).join('');
  return piece === false || piece === null || piece === undefined ? '' : escaped(String(piece));
}

const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

const escaped = (text: string): string => text.replace(/[&<>"]/g, (sign) => ENTITIES[sign]!);
