/** Texts by the name of the placeholder that they take. */
export type Values = Record<string, string>;

const LINKS = ['link', 'link_agenda', 'video'];
const NAMES = ['nome', 'profissional'];

/**
 * A text with its placeholders filled in. Of what is known to be missing nothing is left over: neither the sentence made
 * for a link, nor the comma before a name. A placeholder that nobody knows stays as it was typed.
 */
export function fill(template: string, values: Values): string {
  const isMissing = (name: string) => values[name] === '';
  const text = NAMES.filter(isMissing).reduce(
    withoutName,
    LINKS.filter(isMissing).reduce(withoutLink, template),
  );
  return (isMissing('dias') ? withoutDays(text) : text).replace(/\{(\w+)\}/g, (typed, name: string) =>
    Object.hasOwn(values, name) ? values[name]! : typed,
  );
}

/** People also end a sentence with an emoji, or with a link that a capital follows. */
export const sentences = (line: string): string[] =>
  line.match(/.+?(?:[.!?…\p{So}\uFE0F]+\s+|(?:\}|\/\S+)\s+(?=\p{Lu})|$)/gu) ?? [];

function withoutLink(template: string, name: string): string {
  const link = `{${name}}`;
  if (!template.includes(link)) return template;
  // "Confirme aqui:" may have the link on the next line.
  const text = template
    .split(link)
    .map((before) => before.replace(/:\s*$/, ': '))
    .join(link);
  const without = (sentence: string) =>
    !sentence.includes(link) ? sentence : SAYS_WHAT.test(sentence) ? bare(sentence, link) : '';
  const lines = text.split('\n').flatMap((line) => {
    const left = sentences(line).map(without).join('').trim();
    return left || !line.includes(link) ? left : [];
  });
  return lines.join('\n').trim() || bare(text, link).trim();
}

/** What a client has to read, also where the link stands in the same sentence. */
const SAYS_WHAT = /\{(?:dia|data|hora|valor)\}/;

const bare = (text: string, link: string): string =>
  text
    .split(link)
    .map((before, place, { length }) => (place < length - 1 ? before.replace(/[\s:]+$/, '') : before))
    .join('');

const withoutName = (text: string, name: string): string =>
  text
    .replace(new RegExp(`^\\{${name}\\}[\\s,]+(.)`, 'gmu'), (_, first: string) => first.toUpperCase())
    .replace(new RegExp(`[\\s,]*(?:[—–-]\\s*)?\\{${name}\\}`, 'gu'), '');

const withoutDays = (text: string): string =>
  text
    .replace(/[Jj]á faz \{dias\} dias do seu último/g, 'Já está na hora do seu próximo')
    .replaceAll('{dias} dias', 'alguns dias');
