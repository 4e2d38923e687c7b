/*
 * Holds fixed lists of Portuguese words for reading what people type: short forms with their full
 * ones, words that tell no topic, and the months. `isRight` finds the last two right, so `fixWord`
 * leaves them as typed.
 */
import { MONTHS } from '@/lib/format/dates';

import { norm } from './norm';

/** As people type in a chat. */
export const ABBREV: ReadonlyMap<string, string> = new Map(
  Object.entries({
    hj: 'hoje',
    qto: 'quanto',
    qnt: 'quanto',
    qt: 'quanto',
    qnto: 'quanto',
    qtos: 'quantos',
    qtas: 'quantos',
    vc: 'voce',
    amnh: 'amanha',
    amn: 'amanha',
    tb: 'tambem',
    q: 'que',
    pq: 'porque',
    mt: 'muito',
    dps: 'depois',
    devemos: 'devo',
    sem: 'semana',
    prox: 'proximo',
    ult: 'ultimo',
    cx: 'caixa',
    obg: 'obrigado',
    vlw: 'valeu',
    $: '',
  }),
);

/**
 * Parts at single blanks only, so the first half of `STOP_WORDS` has to end in one: without it
 * "como" and "onde" would become "comoonde".
 */
const wordsOf = (text: string): ReadonlySet<string> => new Set(text.split(' '));

/** They say nothing of what a question is about. */
export const STOP_WORDS = wordsOf(
  'a o e de do da dos das no na nos nas em um uma pra pro para com que qual quais quanto quanta quando quem como ' +
    'onde meu minha meus minhas eu me se ja foi ta esta isso esse essa por mais menos ate os as ao ou',
);

export const MONTH_WORDS: readonly string[] = MONTHS.map(norm);
