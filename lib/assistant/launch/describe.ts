import { fold } from '@/lib/format/search';
import { capital } from '@/lib/format/words';

import type { LaunchCommand } from '../records';

import { isNumberWord } from './numberWords';

/** What neither names the thing nor its price. */
const SAID = new Set(
  (
    'real reais conto contos centavo centavos gastei gasto paguei comprei saiu despesa torrei recebi ganhei entrou ' +
    'vendi faturei receita caiu hoje ontem anteontem agora meu minha'
  ).split(' '),
);

const NUMBER = /(?<![\p{L}\d])(\d{1,3}(\.\d{3})+|\d+)([.,]\d{1,2})?(?![\p{L}\d])(\s*mil(?!\p{L}))?/gu;
const LINK = /^(e|d[eoa]s?|n[oa]s?|em|com|pr[oa]|para( [oa])?)( |$)/i;

/** What was bought or paid for, in the words of the sentence. */
export function describe(sentence: string, type: LaunchCommand['type']): string {
  const words = sentence
    .normalize('NFC')
    .replace(/r\$\s*/gi, '')
    .replace(NUMBER, ' ')
    .replace(/\p{L}+/gu, (word) => (SAID.has(fold(word)) || isNumberWord(fold(word)) ? ' ' : word))
    .replace(/\s+/g, ' ')
    .trim()
    .replace(LINK, '')
    .replace(LINK, '')
    .replace(/ (e|d[eoa]|n[oa]|por)$/i, '')
    .replace(/^[\s,.;:!-]+|[\s,.;:!-]+$/g, '');
  return words ? capital(words) : type === 'despesa' ? 'Gasto' : 'Receita';
}
