/*
 * Loads a rating by its token and keeps the client's draft until it is sent. The draft starts from
 * what was rated before, `change` edits it, and `send` passes the stored rating and the stars to
 * `onSent`.
 */
import { useCallback, useState } from 'react';

import type { Rating } from './answers';
import { ask } from './ask';
import { refusalText, type Refusals } from './refusals';
import { useRecord } from './useRecord';

const REFUSED: Refusals = [['prazo', 'O prazo para avaliar terminou.']];

interface Opinion {
  /** 0 until they are chosen. */
  stars: number;
  nps: number | null;
  answer: string;
  comment: string;
  /** The comment may be shown, without its writer's name. */
  isPublic: boolean;
}

/** The visit behind a personal link, as it was rated so far. */
export function useRating(token: string) {
  const load = useCallback(() => ask('get_rating', { p_token: token }), [token]);
  return useRecord(load);
}

/** What the client chooses and writes, until it is sent. */
export function useOpinion(
  token: string,
  rated: Rating,
  onSent: (rating: Rating | null, stars: number) => void,
) {
  // Read on the first render only: a later `rated` doesn't overwrite the draft. The comment starts
  // empty even when stars were given before.
  const [opinion, setOpinion] = useState<Opinion>({
    stars: rated.rating ?? 0,
    nps: rated.nps,
    answer: rated.answer ?? '',
    comment: '',
    isPublic: false,
  });
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);

  const send = async () => {
    const { stars, nps, answer, comment, isPublic } = opinion;
    if (stars === 0) return setError('Escolha de 1 a 5 estrelas.');
    setBusy(true);
    setError(null);
    try {
      // A comment of blanks is never marked public, whatever was ticked. The score and the answer
      // go as null unless `rated` asks for them.
      const stored = await ask('rate_booking', {
        p_token: token,
        p_stars: stars,
        p_comment: comment || null,
        p_public: isPublic && comment.trim() !== '',
        p_nps: rated.ask_nps ? nps : null,
        p_answer: (rated.question && answer.trim()) || null,
      });
      onSent(stored, stars);
    } catch (refusal) {
      setError(refusalText(refusal, REFUSED, 'Não foi possível enviar agora. Tente de novo.'));
      // Only a failure ends `busy`; after a success it stays set, so the form doesn't open for a
      // second sending.
      setBusy(false);
    }
  };
  const change = (part: Partial<Opinion>) => {
    setOpinion((now) => ({ ...now, ...part }));
    setError(null);
  };
  return { opinion, change, busy, error, send };
}
