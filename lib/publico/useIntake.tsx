import { useCallback, useState } from 'react';

import { validateAnswers, type Answers, type WrongAnswer } from '@/lib/clientes/fichas/validateAnswers';
import type { FormField } from '@/lib/data/records';

import type { PublicForm } from './answers';
import { ask } from './ask';
import { refusalText, type Refusals } from './refusals';
import { useRecord } from './useRecord';

const LAPSED = 'Link vencido. Peça um novo ao profissional.';
const REFUSALS: Refusals = [
  ['já enviada', 'Esta ficha já foi enviada.'],
  ['vencido', LAPSED],
  ['inválido', LAPSED],
];
/** A dot or a short line is no name. */
const SHORTEST_SIGNATURE = 20;

export const isSigned = ({ signature }: PublicForm): boolean => signature !== false;

/** In the intake every yes or no is needed; a form of one's own says itself what it needs. */
export const questionsOf = ({ form, questions }: PublicForm): FormField[] =>
  form
    ? questions
    : questions.map((asked) => ({ ...asked, required: asked.required || asked.type === 'simnao' }));

/** The questions behind a personal link. */
export function useIntake(token: string) {
  const load = useCallback(() => ask('get_intake', { p_token: token }), [token]);
  return useRecord(load);
}

/** What the client answers and draws, until it is sent. */
export function useIntakeAnswers(token: string, asked: PublicForm, onSent: () => void) {
  const [answers, setAnswers] = useState<Answers>({});
  const [signature, setSignature] = useState('');
  const [busy, setBusy] = useState(false);
  /** A new one each time: the page leads to its question again. */
  const [error, setError] = useState<Partial<WrongAnswer> | null>(null);

  const send = async () => {
    const missing = whatIsMissing(asked, answers, signature);
    if (missing) return setError(missing);
    setBusy(true);
    setError(null);
    try {
      await ask('submit_intake', {
        p_token: token,
        p_answers: answers,
        p_signature: isSigned(asked) ? signature : null,
      });
      onSent();
    } catch (refusal) {
      setError({ text: refusalText(refusal, REFUSALS, 'Não foi possível enviar agora. Tente de novo.') });
      setBusy(false);
    }
  };
  const answer = (next: Answers) => {
    setAnswers(next);
    setError(null);
  };
  const sign = (path: string) => {
    setSignature(path);
    setError(null);
  };
  return { answers, answer, signature, sign, busy, error, send };
}

function whatIsMissing(asked: PublicForm, answers: Answers, signature: string): Partial<WrongAnswer> | null {
  const wrong = validateAnswers(questionsOf(asked), answers);
  if (wrong) return wrong;
  return isSigned(asked) && signature.length < SHORTEST_SIGNATURE
    ? { text: 'Assine no quadro antes de enviar.' }
    : null;
}
