/*
 * Turns a recipient's Pix data and an amount into a payment code and hands it on to be shown.
 */
import { buildPix, txidFor } from '@/lib/cobrancas/pixCode';
import type { Booking } from '@/lib/publico/answers';

import { PixPart } from '../frame/PixPart';

type Props = { pix: NonNullable<Booking['pix']>; amount: number };

/** The code for a part of the price. */
export function VisitPix({ pix, amount }: Props) {
  // `amount` and `txid` stand after the spread, so they win over fields of the same name in `pix`.
  const code = buildPix({ ...pix, amount, txid: txidFor(pix.txid_seed) });
  return <PixPart code={code} amount={amount} recipient={pix.name} />;
}
