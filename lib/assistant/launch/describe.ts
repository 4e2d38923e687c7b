/*
 * Makes a short title of the words left in a sentence: drops those that isSaid knows, strips link
 * words at both ends and capitalises the rest.
 */
import { textOf, type Word } from '@/lib/fala/sentence';
import { capital } from '@/lib/format/words';

import type { LaunchCommand } from '../records';

import { isSaid } from './phrases';

const LINK = /^(é|ó|e|uma? d[eo]|d[eoa]s?|n[oa]s?|em|com|pr[oa]|para( [oa])?)( |$)/i;

/** What was bought or paid for, in the words that are left of a sentence. */
export function describe(words: readonly Word[], type: LaunchCommand['type']): string {
  const text = textOf(words.filter(({ bare }) => !isSaid(bare)))
    .replace(LINK, '')
    .replace(LINK, '')
    .replace(/ de (?=(?:d[aeo]s?|n[ao]s?|em|com|pr[ao]|para) )/i, ' ')
    .replace(/[\s,.;:!-]+$/, '')
    .replace(/ (e|d[eoa]|n[oa]|por|em|(pr|com |para )[oa]|com|para)$/i, '')
    .replace(/^[\s,.;:!-]+|[\s,.;:!-]+$/g, '');
  // "Gastei 30 em" has nothing left, so it is called "Gasto".
  return text ? capital(text) : type === 'despesa' ? 'Gasto' : 'Receita';
}
