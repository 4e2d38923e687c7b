import { firstName } from '@/lib/format/names';

import { wordsOf } from './kinds';
import type { MarketingContext } from './records';

/** Puts the business's own words into a caption. */
export function fillCaption(template: string, { kind, main, name, city, link }: MarketingContext): string {
  const words = wordsOf(kind);
  // By functions: a "$" in what people typed means nothing then.
  return template
    .replaceAll('{item}', () => (main ? inSentence(main) : words.item))
    .replaceAll('{nome}', () => firstName(name) || 'eu')
    .replaceAll('{cidade}', () => (city ? ` em ${city}` : ''))
    .replaceAll('{pergunta}', () => words.question)
    .replace(/\s*\{link\}/g, () => (link ? ` ${link}` : ''))
    .replace(/[ \t]+$/gm, '')
    .trim();
}

/** "Corte" becomes "corte"; "SPA dos pés" stays. */
const inSentence = (service: string): string =>
  /^[A-ZÀ-Ú]{2}/.test(service) ? service : service.charAt(0).toLowerCase() + service.slice(1);
