/*
 * Runs a fixed list of answer functions over one input and joins each result with its id and
 * question. The order of the list is the order of the answers; the one about the business comes
 * last, and only when `input.business` is set.
 */
import { businessAnswer } from './businessAnswer';
import { budgetAnswer, payAnswer, saveAnswer, spendAnswer } from './householdAnswers';
import { lifeNumbers } from './lifeNumbers';
import type { AnswerOf, LifeAnswer, LifeInput } from './records';

/**
 * Keyed by every answer id, so a new id doesn't compile until it has a question.
 */
const QUESTION: Record<LifeAnswer['id'], string> = {
  gastar: 'Quanto posso gastar esta semana?',
  pagar: 'Qual conta pagar primeiro?',
  orcamento: 'Onde estou gastando demais?',
  meta: 'Quanto guardar por mês?',
  negocio: 'O que fazer no negócio hoje?',
};

/** What people ask most about their money, answered. */
export function askAssistant(input: LifeInput): LifeAnswer[] {
  const household: [LifeAnswer['id'], AnswerOf][] = [
    ['gastar', spendAnswer],
    ['pagar', payAnswer],
    ['orcamento', budgetAnswer],
    ['meta', saveAnswer],
  ];
  const answers: typeof household = input.business ? [...household, ['negocio', businessAnswer]] : household;
  return answers.map(([id, answer]) => ({ id, q: QUESTION[id], ...answer(input, lifeNumbers(input)) }));
}
