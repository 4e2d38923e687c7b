import { useCallback, useState } from 'react';

import type { Booking, ClientAnswer } from './answers';
import { ask } from './ask';
import { refusalText } from './refusals';
import { useRecord } from './useRecord';
import { ANSWER_REFUSALS, CANCELLED, hasMoved, isCancelled } from './visit';

/** The visit behind a personal link, and what its client can do about it. */
export function useVisit(token: string) {
  const load = useCallback(() => ask('get_booking', { p_token: token }), [token]);
  const { record, found, retry, replace } = useRecord(load);
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);
  /** An answer was sent since the page was opened. */
  const [answered, setAnswered] = useState(false);

  /** The visit as the backend has it after the call, which the page then shows; null when it refused. */
  const change = async (call: () => Promise<Booking | null>, otherwise: string): Promise<Booking | null> => {
    setBusy(true);
    setError(null);
    try {
      const visit = await call();
      replace(visit);
      return visit;
    } catch (refusal) {
      const refused = refusalText(refusal, ANSWER_REFUSALS, otherwise);
      setError(refused);
      // It was refused for something that this page doesn't show yet.
      const now = refused === otherwise ? null : await load().catch(() => null);
      if (now) replace(now);
      return null;
    } finally {
      setBusy(false);
    }
  };

  /** The professional may have moved the visit since this page was opened: nobody confirms a time unseen. */
  const expectSameTime = async () => {
    const now = await ask('get_booking', { p_token: token });
    if (found && now && hasMoved(found, now)) throw new Error('horário mudou');
  };
  const answer = async (action: ClientAnswer, message: string): Promise<boolean> => {
    const respond = async () => {
      if (action === 'confirmado') await expectSameTime();
      return ask('respond_booking', { p_token: token, p_action: action, p_message: message || null });
    };
    const visit = await change(respond, 'Não foi possível enviar agora. Tente de novo.');
    if (visit) setAnswered(true);
    return visit !== null;
  };
  const reportDeposit = async () => {
    const report = () => ask('report_deposit', { p_token: token });
    const visit = await change(report, 'Não foi possível avisar agora. Tente de novo.');
    if (visit && isCancelled(visit)) {
      setError(`${CANCELLED} Combine a devolução do sinal com ${visit.professional}.`);
    }
  };

  /** Shows the answers to choose from again; nothing is sent before one is chosen. */
  const reopen = (visit: Booking) => {
    setAnswered(false);
    replace({ ...visit, client_response: null });
  };
  return { record, found, retry, busy, error, answered, answer, reopen, reportDeposit };
}

export type VisitState = ReturnType<typeof useVisit>;
