import { decodeEntities } from './entities';

export interface Element {
  attributes: string;
  /** Null without a closing tag. */
  inner: string | null;
}

/**
 * The elements of a name, in order. Goes once over the text: a pattern with both tags would, in a damaged file, look for
 * each missing end down to the last letter.
 */
export function elementsOf(xml: string, name: string): Element[] {
  const [open, close] = TAGS[name] ?? (TAGS[name] = [tag('<', name), tag('</', name)]);
  return xml
    .split(open)
    .slice(1)
    .map((part) => {
      const start = part.indexOf('>');
      const attributes = start < 0 ? part : part.slice(0, start);
      const end = attributes.endsWith('/') ? -1 : part.search(close);
      return { attributes, inner: end < 0 ? null : part.slice(start + 1, end) };
    });
}

export const attribute = ({ attributes }: Element, name: string): string | undefined => {
  const value = new RegExp(`(?:^|\\s)${name}\\s*=\\s*(?:"([^"]*)"|'([^']*)')`).exec(attributes);
  return value ? decodeEntities(value[1] ?? value[2] ?? '') : undefined;
};

const TAGS: Record<string, [RegExp, RegExp]> = {};

/** Some programs write a prefix before each name: <x:row>. */
const tag = (start: string, name: string): RegExp => new RegExp(`${start}(?:\\w+:)?${name}(?=[\\s/>])`);
