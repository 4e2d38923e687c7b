import { useState } from 'react';

import { COUPON_REFUSED } from './agenda';
import type { PublicService } from './answers';
import { ask } from './ask';
import { failureText } from './person';

export interface AppliedCoupon {
  code: string;
  discount: number;
  price: number;
}

/** A coupon counts for the service, its price and the code that it was checked with. */
export function useCoupon(slug: string, service: PublicService | null) {
  const [typed, setTyped] = useState('');
  /** What was found, or why not. */
  const [checked, setChecked] = useState<{
    service: PublicService;
    code: string;
    found: AppliedCoupon | string;
  }>();
  const [checking, setChecking] = useState(false);
  const code = typed.trim();
  const found = checked?.service === service ? checked.found : null;
  const current = checked?.code === code ? found : null;
  const applied = typeof current === 'object' ? current : null;

  const apply = async (): Promise<AppliedCoupon | null> => {
    if (!service || !code) return null;
    setChecking(true);
    const answer = await ask('check_coupon', { p_slug: slug, p_service: service.id, p_code: code }).then(
      (coupon) => (coupon.ok ? { code, discount: coupon.discount, price: coupon.price } : COUPON_REFUSED),
      (error: unknown) => failureText(error, [], COUPON_REFUSED),
    );
    setChecking(false);
    setChecked({ service, code, found: answer });
    return typeof answer === 'object' ? answer : null;
  };

  return {
    typed,
    type: (text: string) => setTyped(text.toUpperCase()),
    apply,
    checking,
    applied,
    refusal: typeof found === 'string' ? found : null,
    /** Typed, and its writer has not yet read what it is worth. */
    isOpen: code !== '' && !applied && current !== COUPON_REFUSED,
  };
}
