/*
 * Loads the business for a check-in page and takes clients' phone numbers there one after the
 * other. `send` checks the number and asks the backend; a result starts a timer that empties the
 * screen for the next client. A failure starts no timer and leaves the number in place to be
 * corrected.
 */
import { useCallback, useEffect, useState } from 'react';

import { hasAreaCode } from '@/lib/format/phone';

import type { CheckinResult } from './answers';
import { ask } from './ask';
import { failureText } from './person';
import type { Refusals } from './refusals';
import { useRecord } from './useRecord';

const REFUSALS: Refusals = [
  ['muitas', 'Muitas tentativas. Chame o profissional.'],
  ['telefone', 'Telefone inválido.'],
];

/** Long enough to read the answer, and then nobody else shall. */
const SHOWN = 12_000;

/** The business whose clients say here that they have come. */
export function useReception(slug: string) {
  // Keeps its identity until the slug changes, so `useRecord` isn't handed a new loader at each
  // render.
  const load = useCallback(() => ask('get_checkin', { p_slug: slug }), [slug]);
  return useRecord(load);
}

/** One client after the other, on a tablet that stays open. */
export function useCheckin(slug: string) {
  const [phone, setPhone] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState('');
  const [result, setResult] = useState<CheckinResult | null>(null);

  // Must stay the same function between renders: the effect below depends on it, and a new one
  // would start the 12 seconds over.
  const reset = useCallback(() => {
    setResult(null);
    setPhone('');
    setError('');
  }, []);
  useEffect(() => {
    if (!result) return;
    const timer = setTimeout(reset, SHOWN);
    // A new result or an early `reset` cancels the old timer, which could otherwise wipe what the
    // next client is typing.
    return () => clearTimeout(timer);
  }, [result, reset]);

  const send = async () => {
    // Too short a number is answered here, without a request.
    if (!hasAreaCode(phone)) return setError('Digite o telefone com DDD.');
    setError('');
    setBusy(true);
    try {
      setResult(await ask('checkin', { p_slug: slug, p_phone: phone }));
    } catch (refusal) {
      setError(failureText(refusal, REFUSALS, 'Não foi possível agora. Chame o profissional.'));
    } finally {
      setBusy(false);
    }
  };
  const type = (text: string) => {
    setPhone(text);
    setError('');
  };
  return { phone, type, busy, error, result, send, reset };
}

export type CheckinState = ReturnType<typeof useCheckin>;
