import { fold } from '@/lib/format/search';

import type { HelpSection } from './records';
import { agenda, turmas } from './textos/agenda';
import { dados, kits, problemas } from './textos/dados';
import { dinheiro, pessoal } from './textos/dinheiro';
import { inicio } from './textos/inicio';
import { loja } from './textos/loja';
import { online } from './textos/online';
import { receber } from './textos/receber';

/** What people ask, by subject. */
export const HELP: HelpSection[] = [
  ...[inicio, agenda, turmas, online, dinheiro, loja],
  ...[pessoal, dados, problemas, receber, kits],
];

/** The questions that hold every word of the query, in their own order. Single letters don't count. */
export function searchHelp(query: string, sections: HelpSection[] = HELP): HelpSection[] {
  const words = fold(query)
    .split(/\s+/)
    .filter((word) => word.length > 1);
  if (words.length === 0) return sections;
  return sections
    .map((section) => ({
      ...section,
      items: section.items.filter(({ q, a }) => {
        const text = fold(`${section.title} ${q} ${a}`);
        return words.every((word) => text.includes(word));
      }),
    }))
    .filter(({ items }) => items.length > 0);
}
