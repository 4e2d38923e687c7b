import { useEffect, useState } from 'react';

import type { LoyaltyPoints, RedemptionAnswer } from './answers';
import { ask } from './ask';

const REFUSED: Record<(RedemptionAnswer & { ok: false })['error'], string> = {
  saldo: 'Pontos insuficientes.',
  limite: 'Muitos resgates hoje. Tente amanhã.',
  recompensa: 'Recompensa indisponível.',
  indisponivel: 'Programa indisponível.',
};

/** The points of the client behind a personal link; null while there are none to show. */
export function usePoints(token: string) {
  const [points, setPoints] = useState<LoyaltyPoints | null>(null);
  const [requests, setRequests] = useState(0);
  const [busy, setBusy] = useState(false);
  const [note, setNote] = useState<string | null>(null);

  useEffect(() => {
    let current = true;
    ask('get_loyalty_points', { p_token: token }).then(
      (found) => current && setPoints(found),
      () => undefined, // The visit is what the page is for; and points already shown stay.
    );
    return () => {
      current = false;
    };
  }, [token, requests]);

  const redeem = async (reward: string) => {
    setBusy(true);
    setNote(null);
    const answer = await ask('redeem_loyalty_points', { p_token: token, p_reward: reward }).catch(() => null);
    setBusy(false);
    if (!answer) return setNote('Não foi possível resgatar. Tente de novo.');
    if (!answer.ok) return setNote(REFUSED[answer.error]);
    setNote(`Resgate pedido: ${reward}. Combine a entrega no próximo atendimento.`);
    setRequests((count) => count + 1);
  };
  return { points, busy, note, redeem };
}
