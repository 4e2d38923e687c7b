/*
 * Tells the discount and the price that remains, both taken ready from the coupon, and has screen
 * readers announce them politely.
 */
import { T } from '@/components/ui/T';
import { brl } from '@/lib/format/money';
import type { AppliedCoupon } from '@/lib/publico/useCoupon';

export function CouponLine({ coupon: { discount, price } }: { coupon: AppliedCoupon }) {
  return (
    <T weight="700" tone="green" accessibilityLiveRegion="polite">
      {`Cupom aplicado: − ${brl(discount)} · você paga ${brl(price)}`}
    </T>
  );
}
