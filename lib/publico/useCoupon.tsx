import { useState } from 'react';

import type { CouponAnswer } from './answers';
import { ask } from './ask';

interface AppliedCoupon {
  code: string;
  discount: number;
  price: number;
}

/** A coupon counts for the service and the code that it was checked with. */
export function useCoupon(slug: string, service: string | null) {
  const [typed, setTyped] = useState('');
  const [checked, setChecked] = useState<{ service: string; code: string; answer: CouponAnswer }>();
  const [checking, setChecking] = useState(false);
  const code = typed.trim();
  const result = checked?.service === service ? checked : null;

  const apply = async () => {
    if (!service || !code) return;
    setChecking(true);
    const answer = await ask('check_coupon', { p_slug: slug, p_service: service, p_code: code }).catch(
      () => null,
    );
    setChecking(false);
    setChecked({ service, code, answer: answer?.ok ? answer : { ok: false } });
  };

  const applied: AppliedCoupon | null =
    result?.answer.ok && result.code === code
      ? { code, discount: result.answer.discount, price: result.answer.price }
      : null;
  const refusal = result && !result.answer.ok ? 'Cupom inválido ou vencido.' : null;
  return { typed, type: (text: string) => setTyped(text.toUpperCase()), apply, checking, applied, refusal };
}
