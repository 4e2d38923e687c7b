import { DAS, OTHERS } from './categories';
import { isMeiTax } from './mei/tax';

type Guess = [category: string, isMeant: (text: string) => boolean];

const has = (words: RegExp) => (text: string) => words.test(text);

const INCOMES: Guess[] = [
  ['Salário', has(/sal[aá]rio/i)],
  ['Rendimentos', has(/rend|juros/i)],
];

const EXPENSES: Guess[] = [
  ['Mercado', has(/mercado|supermerc|atacad|assai|carrefour|hortifruti|padaria/i)],
  ['Alimentação', has(/ifood|restaurante|lanchonete|burger|pizza|rappi/i)],
  ['Transporte', has(/uber|99 ?app|99pop|posto|combust|shell|ipiranga|estacionamento|metro|onibus/i)],
  ['Saúde', has(/farmacia|drogaria|droga|clinica|unimed|hapvida|laborat/i)],
  ['Assinaturas', has(/netflix|spotify|prime|disney|youtube|icloud|google one|globoplay|hbo|max/i)],
  ['Moradia', has(/aluguel|condominio|iptu/i)],
  ['Contas da casa', has(/energia|coelba|enel|cemig|light|agua|embasa|sabesp|internet|claro|vivo|tim|oi /i)],
  [DAS, isMeiTax],
  ['Educação', has(/escola|faculdade|curso|udemy|alura/i)],
  ['Lazer', has(/cinema|ingresso|bar |show|viagem|hotel|airbnb/i)],
];

/** The category that a description points to: the first whose words are in it. */
export const guessCategory = (text: string, isIncome: boolean): string =>
  (isIncome ? INCOMES : EXPENSES).find(([, isMeant]) => isMeant(text))?.[0] ?? OTHERS;
