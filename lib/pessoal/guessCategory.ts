import { DAS, OTHERS } from './categories';
import { isMeiTax } from './mei/tax';

type Guess = [category: string, isMeant: (text: string) => boolean];

const has = (words: RegExp) => (text: string) => words.test(text);

const INCOMES: Guess[] = [
  ['Salário', has(/sal[aá]rio/i)],
  ['Rendimentos', has(/rend|juros/i)],
];

// Short names count as whole words only: "empréstimo" is no TIM, and "foi" no Oi.
const EXPENSES: Guess[] = [
  ['Mercado', has(/mercado(?! ?pago)|supermerc|atacad|assai|carrefour|hortifruti|padaria/i)],
  ['Alimentação', has(/ifood|ifd\*|restaurante|lanchonete|burger|pizza|rappi/i)],
  [
    'Transporte',
    has(
      /uber(?!l[aâ]ndia|aba)|99 ?app|99pop|(?<!im)posto|combust|shell|ipiranga|estacionamento|\bmetro\b|onibus/i,
    ),
  ],
  ['Saúde', has(/farmacia|drogaria|droga|clinica|unimed|hapvida|laborat/i)],
  [
    'Assinaturas',
    has(
      /netflix|spotify|amazon ?prime|prime ?video|disney|youtube|icloud|google one|globoplay|hbo|\b(prime|max)\b/i,
    ),
  ],
  ['Moradia', has(/aluguel|condominio|iptu/i)],
  [
    'Contas da casa',
    has(/energia|coelba|\b(enel|light)|cemig|embasa|sabesp|internet|claro|vivo|\b(aguas?|tim|oi)\b/i),
  ],
  [DAS, isMeiTax],
  ['Educação', has(/escola|faculdade|curso|udemy|alura/i)],
  ['Lazer', has(/cinema|ingresso|bar |show|viagem|hotel|airbnb/i)],
];

/** The category that a description points to: the first whose words are in it. */
export const guessCategory = (text: string, isIncome: boolean): string =>
  (isIncome ? INCOMES : EXPENSES).find(([, isMeant]) => isMeant(text))?.[0] ?? OTHERS;
