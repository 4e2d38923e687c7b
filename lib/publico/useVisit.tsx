import { useCallback, useState } from 'react';

import type { Booking, ClientAnswer } from './answers';
import { ask } from './ask';
import { refusalText } from './refusals';
import { useRecord } from './useRecord';
import { ANSWER_REFUSALS } from './visit';

/** The visit behind a personal link, and what its client can do about it. */
export function useVisit(token: string) {
  const load = useCallback(() => ask('get_booking', { p_token: token }), [token]);
  const { record, retry, replace } = useRecord(load);
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);
  /** An answer was sent since the page was opened. */
  const [answered, setAnswered] = useState(false);

  /** True once the backend has taken the change; the page then shows the visit as it is now. */
  const change = async (call: Promise<Booking | null>, otherwise: string): Promise<boolean> => {
    setBusy(true);
    setError(null);
    try {
      replace(await call);
      return true;
    } catch (refusal) {
      setError(refusalText(refusal, ANSWER_REFUSALS, otherwise));
      return false;
    } finally {
      setBusy(false);
    }
  };

  const answer = async (action: ClientAnswer, message: string): Promise<boolean> => {
    const call = ask('respond_booking', { p_token: token, p_action: action, p_message: message || null });
    const sent = await change(call, 'Não foi possível enviar agora. Tente de novo.');
    if (sent) setAnswered(true);
    return sent;
  };
  const reportDeposit = () =>
    change(ask('report_deposit', { p_token: token }), 'Não foi possível avisar agora. Tente de novo.');

  /** Shows the answers to choose from again; nothing is sent before one is chosen. */
  const reopen = (visit: Booking) => {
    setAnswered(false);
    replace({ ...visit, client_response: null });
  };
  return { record, retry, busy, error, answered, answer, reopen, reportDeposit };
}

export type VisitState = ReturnType<typeof useVisit>;
